/*
 * Repeats a manager's round until the token is cancelled: look, pause, gesture, walk. The walker
 * is enabled only for the walk.
 */
#include "animation/timelines/automation_manager_timeline.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "core/random_choice.h"

namespace Client {

using namespace Engine;

void AutomationManagerTimeline::Check() const {
    // Each round picks a gesture at random, so an empty list is refused.
    if (_notIdleAnimNames.empty()) throw FormatError("a manager needs a gesture");
}

void AutomationManagerTimeline::OnEnter() {
    _walker->Spline().Refresh();
    _walker->SetEnabled(false);
}

Task<> AutomationManagerTimeline::PlayAnimationAsync(float, float, CancellationToken token) {
    constexpr float nearEnd = 0.2f;
    while (true) {
        _animatorActor->Loop(_idleAnimName);
        co_await _lookAtActor->PlayAsync({_lookAtRef->Position(), _lookAtDuration}, token);
        co_await GameDelay(_idleTimeSec.GetRandom(), token);
        co_await _animatorActor->Once(RandomItem(_notIdleAnimNames), token);

        const auto wayLeft = [this] { return _walker->Forward ? 1 - _walker->T : _walker->T; };
        // Going forward at T = 0.9 leaves 0.1, which is under 0.2, so the manager turns round and
        // has 0.9 ahead.
        if (wayLeft() < nearEnd) _walker->Forward = !_walker->Forward;
        _walker->SetEnabled(true);
        _animatorActor->Loop(_moveAnimName);
        const auto until = Clock::Time() + _walkTimeSec.GetRandom();
        // The walk ends with its time or at the end of the spline, whichever comes first.
        co_await WaitUntil([&] { return Clock::Time() >= until || wayLeft() <= 0; }, token); // not on the spot
        _walker->SetEnabled(false);
    }
}

} // namespace Client
