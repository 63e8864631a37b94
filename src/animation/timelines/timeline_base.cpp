#include "animation/timelines/timeline_base.h"

#include "base/log.h"
#include "engine/scene/scene_object.h"

namespace Client {

using namespace Engine;

void TimelineBase::OnCreate() {
    const auto relay = [this](ActorEventId id, std::string_view trigger) { OnEvent.Raise(id, trigger); };
    for (const Ref<ActorBase>& actor : _actors) {
        if (actor) _relays.push_back(actor->OnEvent.Subscribe(relay));
    }
}

void TimelineBase::OnDestroy() {
    _relays.clear();
    _sequence.Cancel();
}

void TimelineBase::Enter(float totalSec, float leftSec) {
    ++_entries;
    _isEntered = true;
    _isComplete = false;
    _sequence = {};
    CallHook(&TimelineBase::OnEnter);
    PlayAnimationAsync(totalSec, leftSec, _sequence.Token()).Forget();
}

void TimelineBase::Join() {
    if (!_isEntered) return Enter();
    if (_isComplete) ReportComplete();
}

void TimelineBase::ReportComplete() {
    _isComplete = true;
    OnEvent.Raise(ActorEventId::Complete, {});
}

void TimelineBase::Exit() {
    _isEntered = false;
    _sequence.Cancel(); // first, or the sequence would take a stopped actor for one that is done, and go on
    for (const Ref<ActorBase>& actor : _actors) {
        if (actor) actor->Stop();
    }
    CallHook(&TimelineBase::OnExit);
}

// One that fails must not keep this sequence or the next from its end, for which a building may be waiting.
void TimelineBase::CallHook(void (TimelineBase::*hook)()) {
    try {
        (this->*hook)();
    } catch (...) {
        LogFailure();
    }
}

void TimelineBase::LogFailure() const { Log::Exception("The timeline '" + Object().FullPath() + "'"); }

Task<> TimelineBase::StopAsync(CancellationToken) {
    Exit();
    return {};
}

} // namespace Client
