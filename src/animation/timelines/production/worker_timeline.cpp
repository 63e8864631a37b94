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
    const int entry = Entries();
    _afterwards = {};
    if (_isWaitedFor)
        co_await PlaySteps(token);
    else
        PlaySteps(Afterwards()).Forget();
    if (entry == Entries()) OnEvent.Raise(ActorEventId::Complete, {}); // else it would pass for a later entry's end
}

Task<> WorkerTimeline::PlaySteps(CancellationToken token) {
    try {
        co_await Steps(token);
    } catch (const Cancelled&) { // or another phase has sent him elsewhere
    } catch (...) {
        if (!token.IsCancelled()) LogFailure();
    }
}

void WorkerTimeline::StandAt(const Transform& point, const std::string& anim) {
    _animatorActor->Loop(anim);
    _bezierWalkerActor->ResetActor(point);
}

Task<> WorkerTimeline::WalkTo(Ref<Transform> point, const std::string& anim, const CancellationToken& token) {
    _animatorActor->Loop(anim);
    return _bezierWalkerActor->PlayAsync({BezierWalkingType::ToPoint, point}, token);
}

Task<> WorkerTimeline::Face(Vec3 point, float seconds, const CancellationToken& token) {
    return _lookAtActor->PlayAsync({point, seconds}, token);
}

} // namespace Client
