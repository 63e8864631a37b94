/*
 * Builds the frame loop's waits on two lists. Delays and frame counts become conditions whose due
 * point is fixed at the call. `Until` tests a condition at once and, if it does not hold, parks
 * the flow in `conditions`, where `ReleaseFrameWaits` tests it again. `EndOfFrame` has its own
 * list and no condition.
 */
#include "base/tasks/waits.h"

#include "base/tasks/wait_list.h"
#include "base/time/clock.h"

namespace Vantor {

namespace {

WaitList conditions;
WaitList endOfFrame;

// A delay may end this much early, since steps of 1/60 s do not add up to exactly one second.
constexpr double Tolerance = 1e-6;

template <class Condition> class ConditionWait : public Wait {
public:
    ConditionWait(const Condition& condition, const CancellationToken& token)
        : Wait(conditions, token), _condition(condition) {}

    bool IsOver() override {
        // This runs in the loop that releases the list, not in the flow. So an exception is kept
        // and the wait counts as over, and `await_resume` throws it where the flow can catch it.
        try {
            return _condition();
        } catch (...) {
            _failure = std::current_exception();
            return true;
        }
    }
    void await_resume() const {
        Wait::await_resume();
        if (_failure) std::rethrow_exception(_failure);
    }

private:
    // Refers to the parameter of `Until`, which lives in the coroutine's memory while the flow
    // waits.
    const Condition& _condition;
    std::exception_ptr _failure;
};

template <class Condition> Task<> Until(Condition condition, CancellationToken token) {
    token.ThrowIfCancelled();
    if (!condition()) co_await ConditionWait(condition, token);
}

} // namespace

Task<> NextFrame(CancellationToken token) { return Frames(1, std::move(token)); }

Task<> Frames(int count, CancellationToken token) {
    // In frame 10, `Frames(2)` is due at 12; a count of 0 holds at the first test.
    return Until([due = Clock::Frame() + count] { return Clock::Frame() >= due; }, std::move(token));
}

Task<> EndOfFrame(CancellationToken token) { co_await endOfFrame.Join(token); }

Task<> WaitUntil(std::function<bool()> condition, CancellationToken token) {
    return Until(std::move(condition), std::move(token));
}

Task<> GameDelay(float seconds, CancellationToken token) {
    return Until([due = Clock::Time() + seconds - Tolerance] { return Clock::Time() >= due; }, std::move(token));
}

Task<> RealDelay(float seconds, CancellationToken token) {
    return Until([due = Clock::Real() + seconds - Tolerance] { return Clock::Real() >= due; }, std::move(token));
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr failure;
    std::exception_ptr cancellation;
    // Waiting in turn loses no time, since the tasks run already. A failure is held back until the
    // last has ended.
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (const Cancelled&) {
            if (!cancellation) cancellation = std::current_exception();
        } catch (...) {
            if (!failure) failure = std::current_exception();
        }
    }
    if (!failure) failure = cancellation;
    if (failure) std::rethrow_exception(failure);
}

void Detail::ReleaseFrameWaits() { conditions.ReleaseAtOnce(); }
void Detail::ReleaseEndOfFrame() { endOfFrame.ReleaseAtOnce(); }

} // namespace Vantor
