#pragma once

#include "animation/actors/animator_actor.h"
#include "animation/actors/bezier_walker_with_speed_actor.h"
#include "animation/actors/transform_actors.h"
#include "animation/timelines/timeline_base.h"

#include <string>

namespace Client {

// A phase in which a worker walks, turns and makes gestures. The building waits for it, so it reports `Complete`
// however its steps end: done, failed or cut short. One that `_isWaitedFor` says nobody waits for does so at once, and
// its steps go on beside the phases that follow.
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

    CancellationToken Afterwards() const { return _afterwards.Token(); } // for steps that outlast the phase

    Engine::Ref<AnimatorActor> _animatorActor;
    std::string _idleAnim = "idle", _walkAnim = "walk";

private:
    void OnEnable() final;
    void OnDisable() final;
    Task<> PlayAnimationAsync(float, float, CancellationToken token) final;
    Task<> PlaySteps(CancellationToken token);

    Engine::Ref<BezierWalkerWithSpeedActor> _bezierWalkerActor;
    Engine::Ref<TransformLookAtActor> _lookAtActor;

    bool _isWaitedFor = true;

    Subscription _triggers;
    CancellationSource _afterwards; // until he is wanted again
};

} // namespace Client
