#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <cstdint>

namespace Vantor {

class WaitList;

// A flow that stands still until its list lets it go on, or until its token is cancelled.
class Wait : public Link<Wait>, private Detail::Cancellable {
public:
    Wait(WaitList& list, const CancellationToken& token);
    virtual ~Wait() = default;

    // Whether the flow can go on when its list calls.
    virtual bool IsOver() { return true; }

    bool operator<(const Wait& other) const { return _number < other._number; } // the older one

    bool await_ready() const { return _isCancelled; }
    template <class Caller> void await_suspend(std::coroutine_handle<Caller> caller) {
        _flow = &caller.promise().Own();
    }
    void await_resume() const {
        if (_isCancelled) throw Cancelled();
    }

private:
    friend class WaitList;
    void OnCancelled() override;
    void Resume();

    Detail::Flow* _flow = nullptr;
    std::int64_t _number;
    bool _isCancelled = false;
};

// Flows that wait for the same thing: the bottom of every chain of tasks.
//
//     Task<> Tween::WaitForEnd(CancellationToken token) {
//         token.ThrowIfCancelled();                  // a token is looked at first
//         if (_isRunning) co_await _waits.Join(token);
//     }
class WaitList {
public:
    WaitList() = default;
    ~WaitList(); // cancels the waits

    // Waits until the list is released. Cancelling the token ends the wait at the next resume point; one that is
    // cancelled already ends it at once.
    Wait Join(const CancellationToken& token) { return Wait(*this, token); }

    // All go on at the next resume point of the frame.
    void Release();

    // All go on inside this call, the oldest first. Those who join meanwhile stay.
    void ReleaseAtOnce();

    // For the frame loop: the released and the cancelled go on, oldest first, then those who were released by that, and
    // so on. Each round takes one from `rounds`; when none is left, the rest stays for a later frame.
    static void RunResumePoint(int& rounds);

private:
    friend class Wait;
    static void LogRestless();

    Ring<Wait> _waits;
};

} // namespace Vantor
