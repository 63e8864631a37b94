#pragma once

#include "animation/actors/animator_actor.h"
#include "animation/actors/bezier_walker_with_speed_actor.h"
#include "animation/actors/transform_actors.h"
#include "animation/timelines/timeline_base.h"

#include <string>

namespace Client {

// A phase in which a worker walks, turns and makes gestures. The building waits for it, so it reports `Complete`
// however its steps end: done, failed or cut short.
class WorkerTimeline : public TimelineBase {
public:
    static void Describe(TypeRegistry& types);

protected:
    static constexpr float QuickTurn = 0.1f; // seconds

    virtual Task<> Steps(CancellationToken token) = 0;
    virtual void OnTrigger(std::string_view /*name*/) {} // a named point of the worker's gestures, in any phase

    void StandAt(const Engine::Transform& point, const std::string& anim);
    Task<> WalkTo(Engine::Ref<Engine::Transform> point, const std::string& anim, const CancellationToken& token);
    Task<> Face(Vec3 point, float seconds, const CancellationToken& token = {});

    // To where he waits, if that is anywhere else. This outlasts the phase: his walker must not be among the actors
    // that the exit stops.
    Task<> WalkBack(Engine::Ref<Engine::Transform> point, Engine::Ref<Engine::Transform> outlook, float turnSec);

    Engine::Ref<AnimatorActor> _animatorActor;
    std::string _idleAnim = "idle", _walkAnim = "walk";

private:
    void OnEnable() final;
    void OnDisable() final;
    Task<> PlayAnimationAsync(float, float, CancellationToken token) final;

    Engine::Ref<BezierWalkerWithSpeedActor> _bezierWalkerActor;
    Engine::Ref<TransformLookAtActor> _lookAtActor;

    Subscription _triggers;
    CancellationSource _afterwards; // for his way back, until he is wanted again
};

} // namespace Client
