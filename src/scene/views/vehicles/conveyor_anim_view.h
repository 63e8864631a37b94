#pragma once

#include "ecs/scene_binding.h"
#include "framework/flow/stoppable_scene_object.h"

namespace Client {

class StoredResEcsComponent;

// The cranes of a belt. This stands on the jib of the one at its start, which lifts a unit from the store onto the
// belt; at its end a derrick for each store swings the load off. They only keep the logic company: each takes the
// seconds of the transfer, and nobody waits for them.
class ConveyorAnimViewEcsComponent : public Engine::Behaviour, public IEcsComponent, public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    void OpenCrane(bool isOpened) { _craneParent->SetActive(isOpened); }

    // Each ends the one before it where that stands. The index is that of the belt's store.
    void LoadResource(float duration, Engine::Ref<StoredResEcsComponent> store);
    void UnloadResource(float duration, int index, Engine::Ref<StoredResEcsComponent> load);

    Task<> StopAsync(CancellationToken token) override;

private:
    void OnCreate() override;
    void OnDisable() override { _loading.Cancel(); }
    void OnDestroy() override { _unloading.Cancel(); }
    void Check() const;

    Task<> LoadAsync(float duration, Engine::Ref<StoredResEcsComponent> store, CancellationToken token);
    Task<> UnloadAsync(float duration, int index, Engine::Ref<StoredResEcsComponent> load, CancellationToken token);
    Task<bool> TurnTo(Vec3 point, float seconds, CancellationToken token);
    Task<bool> MoveHookAlong(Vec3 point, float seconds, CancellationToken token);
    Task<bool> MoveHookTo(float height, float seconds, CancellationToken token);

    Engine::Ref<Engine::SceneObject> _craneParent; // all of it

    // The jib points along its z, or else is turned by the offset. Its hook, the target, keeps within four stops.
    Vec3 _rotOffset;
    Engine::Ref<Engine::Transform> _target;
    Engine::Ref<Engine::Transform> _forwardConstraintTr, _backConstraintTr, _topConstraintTr, _downConstraintTr;
    Engine::Ref<Engine::Transform> _rotStartPosTr;   // where it rests
    Engine::Ref<Engine::Transform> _resBagUnloadPos; // where it sets the unit down
    Vec3 _loadTargetOffset;                          // from a unit to the hook that takes it
    float _unloadTargetOffsetY = 0;
    Engine::Ref<Engine::SceneObject> _craneResBag, _unloadedResBag; // the unit on the hook, and set down

    // A derrick's arm points along its x. It rests above its store.
    std::vector<Engine::Ref<Engine::Transform>> _unloadCranes;
    std::vector<Engine::Ref<Engine::SceneObject>> _unloadCranesBags;

    struct Rest {
        Vec3 Angles, BagPlace;
    };
    std::vector<Rest> _unloadCranesRests;
    CancellationSource _loading, _unloading;
};

} // namespace Client
