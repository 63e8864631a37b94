/*
 * Each marker here stores itself as a component on the entity of its view, and the logic finds it
 * there.
 */
#include "buildings/places/markers.h"

#include "buildings/places/place_components.h"

namespace Client {

void AgentInTargetEcsComponent::AddToEntity(Entity& visual) { visual.Set<VAgentInTargetView>(*this); }

void AgentOutTargetEcsComponent::AddToEntity(Entity& visual) { visual.Set<VAgentOutTargetView>(*this); }

void NavmeshGraphFilterEcsComponent::AddToEntity(Entity& visual) { visual.Set<VNavmeshGraphFilterEcsComponent>(*this); }

} // namespace Client
