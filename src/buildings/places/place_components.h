#pragma once

#include "ecs/components/component.h"
#include "engine/scene/scene_object.h"

// How the logic reaches the places of the scene. These are components of views.
namespace Client {

class AgentInTargetEcsComponent;
class AgentOutTargetEcsComponent;
class NavmeshGraphFilterEcsComponent;
class SectorBuildingViewEcsComponent;
class SectorWorkersViewEcsComponent;

struct VAgentInTargetView : ValueComponent<Engine::Ref<AgentInTargetEcsComponent>> {};
struct VAgentOutTargetView : ValueComponent<Engine::Ref<AgentOutTargetEcsComponent>> {};
struct VNavmeshGraphFilterEcsComponent : ValueComponent<Engine::Ref<NavmeshGraphFilterEcsComponent>> {};
struct VSectorBuildingView : ValueComponent<Engine::Ref<SectorBuildingViewEcsComponent>> {};
struct VSectorWorkersView : ValueComponent<Engine::Ref<SectorWorkersViewEcsComponent>> {};

// What follows a vehicle or a skiff through the scene.
struct VMovableTransform : ValueComponent<Engine::Ref<Engine::Transform>> {};

} // namespace Client
