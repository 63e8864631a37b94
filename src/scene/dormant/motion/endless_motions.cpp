/*
 * Three motions that run while their behaviour is enabled, each driven its own way: an
 * asynchronous loop that a cancellation ends, a check in each frame, and a tween that repeats
 * until it is killed.
 */
#include "scene/dormant/motion/endless_motions.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "core/random_choice.h"
#include "engine/scene/scene_object.h"
#include "scene/dormant/motion/animation_extensions.h"

namespace Client {

using namespace Engine;

// A cancelled source stays cancelled, so each enabling takes a fresh one before its token goes to
// the loop.
void RandomObjectAnimationComponent::OnEnable() {
    _flow = {};
    Live(_flow.Token()).Forget();
}

Task<> RandomObjectAnimationComponent::StopAsync(CancellationToken) {
    _flow.Cancel();
    return {};
}

Task<> RandomObjectAnimationComponent::Live(CancellationToken token) {
    for (float pause = _delayAfterSpawn.GetRandom();; pause = _idleTimeSec.GetRandom()) {
        _animObj->Play(_idleAnimName, true);
        co_await (pause > 0 ? GameDelay(pause, token) : NextFrame(token));
        co_await AnimationExtensions::PlayOnceWithTimeScaleAsync(_animObj, _actionAnimName, token);
    }
}

void TimelineRandomViewObject::Update() {
    // Adding the frame's length switches just ahead of the end: at 4.99 of 5 seconds, with a frame
    // of 0.02, the sum is 5.01 and the next scene starts.
    if (!_timelines.empty() && _director->Time() + Clock::Delta() >= _director->Length())
        _director->Play(RandomItem(_timelines));
}

void RotateAnimationSequence::OnEnable() {
    _sequence = Sequence()
                    .Append(Tweens::Turn(*_transform, _target, _toTarget).Ease(_toTargetEase))
                    .Append(Tweens::Turn(*_transform, _initial, _toInitial).Ease(_toInitialEase))
                    .Wait(_duration)
                    .Start()
                    .Loops(-1, _loopType);
}

void RotateAnimationSequence::OnDisable() {
    _sequence.Kill();
    if (_transform) _transform->SetLocalAngles(_initial);
}

} // namespace Client
