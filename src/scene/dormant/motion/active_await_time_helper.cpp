/*
 * Counts scaled game time down frame by frame, and works out how much of a real-time wait is left.
 */
#include "scene/dormant/motion/active_await_time_helper.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"

namespace Client {

Task<> ActiveAwaitTimeHelper::AwaitTimeWithTimeScaleAsync(float time, float timeScale, CancellationToken token) {
    _timeScale = timeScale;
    // The scale is read anew each frame, so TimeScaleChanged affects the rest of a running wait;
    // at 0 the count stands still.
    for (float left = time; left > 0; left -= Clock::Delta() * _timeScale) co_await NextFrame(token);
}

float ActiveAwaitTimeHelper::GetPercentLastTime(double startTime, float waitTime) {
    // A wait of 10 seconds that began 4 seconds ago gives 0.6; past its end the result is
    // negative. The wait time must not be 0.
    return 1 - static_cast<float>(Clock::Real() - startTime) / waitTime;
}

} // namespace Client
