#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/scene_binding.h"
#include "ecs/systems/system.h"
#include "engine/drawing/renderers/tile_map.h"
#include "scene/views/visual_components.h"

namespace Client {

// Tufts and stones on a tile map make way for the buildings: for every slot of the mission, or once it is built on.
enum class DynamicPropsType { CleanAlways = 1, CleanBuilt = 2 };

struct VDynamicProps : ViewComponent<class DynamicPropsEcsComponent> {};
// On the view of a slot: the maps of that kind have been cleared around it.
struct VDynamicPropsCleanAlwaysDone : IComponent {};
struct VDynamicPropsCleanBuiltDone : IComponent {};

class DynamicPropsEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    DynamicPropsType Type() const { return _type; }
    void CleanProps(Vec3 worldPos); // the cells whose corner lies within the radius

    void AddToEntity(Entity& visual) override { visual.Set<VDynamicProps>(*this); }

private:
    DynamicPropsType _type = DynamicPropsType::CleanAlways;
    Engine::Ref<Engine::TileMap> _tilemap;
    float _buildingCleanupRadius = 10;
    Vec2 _posOffset;                       // along x and z
    Engine::Asset<Engine::Body> _fillTile; // without one the cells are emptied
};

// Clears the maps of one kind around each building of a group, once.
template <DynamicPropsType Kind, Component Done> class DynamicPropsSystem : public System {
public:
    void Subscribe() override;
    void Initialize() override;

protected:
    DynamicPropsSystem(Group& buildings, VisualContext& visuals)
        : _buildings(buildings), _maps(visuals.AllOf<VDynamicProps>()) {}

private:
    Group& _buildings;
    Group& _maps;
};

class VisualDynamicPropsRemoveSystem
    : public DynamicPropsSystem<DynamicPropsType::CleanAlways, VDynamicPropsCleanAlwaysDone> {
public:
    VisualDynamicPropsRemoveSystem(GameContext& game, VisualContext& visuals);
};

class VisualDynamicPropsBuiltRemoveSystem
    : public DynamicPropsSystem<DynamicPropsType::CleanBuilt, VDynamicPropsCleanBuiltDone> {
public:
    VisualDynamicPropsBuiltRemoveSystem(GameContext& game, VisualContext& visuals);
};

} // namespace Client
