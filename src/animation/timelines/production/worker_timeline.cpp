/*
 * Runs a worker's phase: the derived class's Steps are awaited, failures are logged, and
 * completion is reported once. Animator triggers go to OnTrigger from enable to disable, whether
 * or not the phase is entered.
 */
#include "animation/timelines/production/worker_timeline.h"

namespace Client {

using namespace Engine;

void WorkerTimeline::OnEnable() {
    _triggers = _animatorActor->OnEvent.Subscribe([this](ActorEventId id, std::string_view name) {
        if (id == ActorEventId::Trigger) OnTrigger(name);
    });
}

void WorkerTimeline::OnDisable() {
    _triggers = {};
    _afterwards.Cancel();
}

Task<> WorkerTimeline::PlayAnimationAsync(float, float, CancellationToken token) {
    // On a second entry this holds 2; if a third comes before Steps ends, Entries() gives 3 and
    // this run reports nothing.
    const int entry = Entries();
    _afterwards = {};
    try {
        co_await Steps(token);
    } catch (const Cancelled&) { // or another phase has sent him elsewhere
    } catch (...) {
        if (!token.IsCancelled()) LogFailure();
    }
    if (entry == Entries()) ReportComplete(); // else it would pass for a later entry's end
}

void WorkerTimeline::StandAt(const Transform& point, const std::string& anim) {
    _animatorActor->Loop(anim);
    _bezierWalkerActor->ResetActor(point);
}

Task<> WorkerTimeline::WalkTo(Ref<Transform> point, const std::string& anim, const CancellationToken& token) {
    const Task<> walk = _bezierWalkerActor->PlayAsync({BezierWalkingType::ToPoint, point}, token);
    if (!walk.HasEnded()) _animatorActor->Loop(anim); // he may stand there already
    return walk;
}

Task<> WorkerTimeline::Face(Vec3 point, float seconds, const CancellationToken& token) {
    const Task<> turn = _lookAtActor->PlayAsync({point, seconds}, token);
    // At zero seconds the turn is still started above; only the waiting for it is dropped.
    return seconds > 0 ? turn : Task<>(); // or it would take a frame
}

Task<> WorkerTimeline::WalkBack(Ref<Transform> point, Ref<Transform> outlook, float turnSec) {
    // The phase's own token would be cancelled by Exit and stop him halfway.
    const CancellationToken token = _afterwards.Token();
    if (point) co_await WalkTo(point, _walkAnim, token);
    _animatorActor->Loop(_idleAnim);
    co_await Face(outlook->Position(), turnSec, token);
}

} // namespace Client
