#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Client {

// The times of one round of an animation that is fitted to a cycle.
struct TimeParams {
    float CycleDuration = 0;
    float TotalUnscaledDuration = 0;
    float TimeScale = 0;
    float IterStartTime = 0;
};

// A wait in game time whose speed can change while it runs.
class ActiveAwaitTimeHelper {
public:
    // 10 seconds at a scale of 2 take 5. The helper has to outlive the wait.
    Task<> AwaitTimeWithTimeScaleAsync(float time, float timeScale, CancellationToken token);
    void TimeScaleChanged(float timeScale) { _timeScale = timeScale; }

    // The share that is left of a wait which began at that real time.
    static float GetPercentLastTime(double startTime, float waitTime);

private:
    float _timeScale = 1;
};

} // namespace Client
