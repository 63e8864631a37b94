#pragma once

#include "ecs/scene_binding.h"
#include "framework/flow/stoppable_scene_object.h"

namespace Client {

// The gantry: a body on rails, a truck that runs across it, and a lift. The logic only says where it is to go, and
// waits until this reports the end of the move by CMovablePathCompleted.
class TransportTradeAnimViewEcsComponent : public Engine::Behaviour,
                                           public IEcsComponent,
                                           public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    // Each takes the place of the move that is running, which then reports nothing.
    void MoveTo(Vec3 position); // up, over, and down
    void MoveToIdle();          // only up

    // The move that is running ends where it is, and reports that: the logic does not wait for a hidden gantry.
    void StopMoving();
    Task<> StopAsync(CancellationToken token) override;

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { StopMoving(); }

    void Begin(std::optional<Vec3> position);
    Task<> MoveAsync(std::optional<Vec3> position, CancellationToken token);
    Task<bool> MoveLiftTo(const Engine::Transform& stop, CancellationToken token);
    void ReportEnd();
    Entity* Gantry() const;
    float Pace() const; // how many times its own speeds

    Engine::Ref<Engine::Transform> _bodyTr, _leftConstraintTr, _rightConstraintTr;
    Engine::Ref<Engine::Transform> _truckTr, _forwardConstraintTr, _backConstraintTr;
    Engine::Ref<Engine::Transform> _liftTr, _topConstraintTr, _downConstraintTr;
    float _bodySpeed = 2, _truckSpeed = 2, _liftSpeed = 2;

    EntityWeakRef _entity; // of the view
    Vec3 _bodyStartPos, _truckStartPos, _liftStartPos;
    CancellationSource _move;
    bool _isMoving = false;
};

} // namespace Client
