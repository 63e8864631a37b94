#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <functional>
#include <vector>

namespace Vantor {

// Waits that the frame loop ends. They resume after the frame's input, before the first behaviour's update. A token
// that is cancelled already wins, even where there is nothing to wait for.

Task<> NextFrame(CancellationToken token = {});
Task<> Frames(int count, CancellationToken token = {});

// Until the picture of this frame has been drawn.
Task<> EndOfFrame(CancellationToken token = {});

// Tests at once and then in every frame. A condition that holds costs no frame.
Task<> WaitUntil(std::function<bool()> condition, CancellationToken token = {});

// Seconds of game time, which follows the time scale, and of real time.
Task<> GameDelay(float seconds, CancellationToken token = {});
Task<> RealDelay(float seconds, CancellationToken token = {});

// Lets all end. Then it throws the first failure in the list or, if there were only cancellations, the first of those.
Task<> WhenAll(std::vector<Task<>> tasks);
template <class T> Task<std::vector<T>> WhenAll(std::vector<Task<T>> tasks) {
    co_await WhenAll(std::vector<Task<>>(tasks.begin(), tasks.end()));
    std::vector<T> results;
    results.reserve(tasks.size());
    for (Task<T>& task : tasks) results.push_back(co_await std::move(task));
    co_return results;
}

namespace Detail {
void ReleaseFrameWaits();
void ReleaseEndOfFrame();
} // namespace Detail

} // namespace Vantor
