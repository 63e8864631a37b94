#include "animation/timelines/production/worker_timeline.h"

namespace Client {

using namespace Engine;

void WorkerTimeline::OnEnable() {
    _triggers = _animatorActor->OnEvent.Subscribe([this](ActorEventId id, std::string_view name) {
        if (id == ActorEventId::Trigger) OnTrigger(name);
    });
}

Task<> WorkerTimeline::PlayAnimationAsync(float, float, CancellationToken token) {
    const int entry = Entries();
    try {
        co_await Steps(token);
    } catch (...) {
        if (!token.IsCancelled()) LogFailure();
    }
    if (entry == Entries()) OnEvent.Raise(ActorEventId::Complete, {}); // else it would pass for a later entry's end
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
