#pragma once

#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/tween.h"
#include "framework/flow/stoppable_scene_object.h"
#include "scene/views/view_contracts.h"

namespace Client {

class UnitHandover;
struct VisualConfigs;

// A trap. Pieces of junk, the props, float up around it and drift in; its heap grows, and glints until a skiff has
// netted it. Props also float where a trap is yet to be set.
class GatheringPointViewEcsComponent : public Engine::Behaviour,
                                       public IEcsComponent,
                                       public IStateOpenedView,
                                       public IStoppableSceneObject {
public:
    using PropTemplates = std::vector<Engine::Asset<Engine::Template>>;

    static void Describe(TypeRegistry& types);
    void Construct(UnitHandover& handover) { _handover = &handover; }
    void AddToEntity(Entity& visual) override;

    void SetOpened(bool isOpened) override;
    void ClearPuddle(); // for good: the sea around it is clean
    void SetBlinking(bool isBlinking);

    // The heap
    void SetGarbage(float share);     // of its full size, at once
    void RaiseGarbage(float seconds); // to its full size
    void DrainGarbage(float seconds); // down to what fits into a bag, and the props with it
    void RemoveGarbage();             // into the bag of the skiff beside it

    // The props. Without templates there are none.
    bool HasProps() const { return !_spawnedProps.empty(); }
    void SpawnProps(const PropTemplates& templates, int amount, float radius);
    void StartSpawningProps(const PropTemplates& templates, int amount, const VisualConfigs& pauses); // one by one
    void TransferResources(float transferTime); // they drift in, within a fifth of that
    void RecycleProps();

    Task<> StopAsync(CancellationToken token) override;

private:
    void OnCreate() override;
    void OnDisable() override;

    Engine::Tween& ScalePuddle(Vec3 size);
    void ScaleGarbage(Vec3 size, float seconds, Engine::Ease ease);

    Engine::Ref<Engine::Transform> _trap, _garbage, _puddle; // the last two are full at their natural size
    bool _isSeaClean = false;
    std::vector<Engine::Ref<Engine::ParticleSystem>> _flashes;

    UnitHandover* _handover = nullptr;
    std::vector<Engine::Ref<Engine::SceneObject>> _spawnedProps;
    Engine::Tween _propSpawn, _puddleGrow, _garbageGrow;
    std::vector<Engine::Tween> _propTransfers;
};

} // namespace Client
