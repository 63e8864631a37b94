#pragma once

#include "ecs/scene_binding.h"

namespace Client {

// The places of a sector: where its traps lie, and where its skiffs wait.
class SectorBuildingViewEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    using Places = std::vector<Engine::Ref<Engine::Transform>>;

    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    const Places& GPointRefs() const { return _gPointRefs; }                 // for traps
    const Places& GatherersQueueRefs() const { return _gatherersQueueRefs; } // for full skiffs
    const Places& DockQueueRefs() const { return _dockQueueRefs; }           // for empty ones

    // A copy of the template at the anchor of that trap. Those beyond the last anchor share it.
    SceneEcsEntity& SpawnGatheringPoint(const Engine::SceneObject& trap, int index);

    void SetStanchionVisibility(bool isVisible); // it marks a sector that is closed

private:
    void Check() const;

    Engine::Ref<Engine::SceneObject> _stanchion;
    Places _gPointRefs, _gatherersQueueRefs, _dockQueueRefs;
};

// The square in which the skiffs of a sector begin.
class SectorWorkersViewEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    SceneEcsEntity& SpawnChildInArea(const Engine::SceneObject& skiff);

private:
    Engine::Ref<Engine::Transform> _spawnPointRef; // its middle
    float _areaSize = 0;                           // half its side
};

} // namespace Client
