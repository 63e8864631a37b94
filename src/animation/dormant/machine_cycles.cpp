/*
 * Plays a machine at work: the smoke starts without being awaited, the derived class's Work
 * follows, and leaving the timeline brings back the idle animation and stops the smoke.
 */
#include "animation/dormant/machine_cycles.h"

#include "animation/dormant/growing_products.h"
#include "base/tasks/waits.h"
#include "base/time/clock.h"

namespace Client {

using namespace Engine;

Task<> MachineCycleTimeline::PlayAnimationAsync(float totalSec, float leftSec, CancellationToken token) {
    if (totalSec <= 0) co_return;
    _vfxActor->PlayAsync().Forget();
    co_await Work(totalSec, leftSec, token);
}

void MachineCycleTimeline::OnExit() {
    _animatorActor->Loop(_idleAnim);
    _vfxActor->Stop();
}

Task<> BottlesCycleTimeline::Work(float, float leftSec, CancellationToken token) {
    _animatorActor->Loop(_workAnim);
    return Tweens::Scale(*_farmBottleTransform, Vec3(1), leftSec, Axes::Y).Wait(token);
}

Task<> MeltingPointCycleTimeline::Work(float totalSec, float leftSec, CancellationToken token) {
    const Vec3 end = _endPoint->Position();
    // A melt that is joined midway sets out from a point worked out from both times, and has only
    // leftSec to reach the end.
    const Vec3 level = GetPosOfTimeBetweenTwoPoints(_startPoint->Position(), end, totalSec, leftSec);
    _positionActor->PlayAsync({level, end, leftSec}, token).Forget();
    for (std::size_t stroke = 0;; ++stroke) {
        // The list wraps: with 3 colours, stroke 4 takes index 4 % 3 = 1.
        if (!_colors.empty()) PaintAll(_renderers, _colors[stroke % _colors.size()]);
        const auto frame = Clock::Frame();
        co_await _animatorActor->Once(_workAnim, token);
        // Without this yield the endless loop would hold the frame for ever.
        if (frame == Clock::Frame()) co_await NextFrame(token); // a stroke that takes no time
    }
}

} // namespace Client
