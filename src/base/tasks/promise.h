#pragma once

#include "base/tasks/wait_list.h"

namespace Vantor {

namespace Detail {

// What the copies of a promise share.
struct Signal {
    virtual ~Signal() = default;
    void End(std::exception_ptr failure = nullptr);

    int Holders = 0;
    bool HasEnded = false;
    std::exception_ptr Failure;
    WaitList Waits;
};

template <class T> struct SignalWith : Signal {
    std::optional<T> Result;
};
template <> struct SignalWith<void> : Signal {};

template <class T> Task<T> WaitFor(Shared<SignalWith<T>> signal, CancellationToken token) {
    token.ThrowIfCancelled();
    if (!signal->HasEnded) co_await signal->Waits.Join(token);
    if (signal->Failure) std::rethrow_exception(signal->Failure);
    if constexpr (!std::is_void_v<T>) co_return Take(signal->Result, signal->Holders == 1);
}

} // namespace Detail

// Something that will come, be it from a callback, another thread's answer or the player. The first end wins, and later
// ones change nothing. All copies stand for the same promise, so a callback can keep one.
//
//     Promise<Answer> answer;
//     dialog.Closed = [answer](Answer chosen) { answer.Set(chosen); };
//     if (co_await answer.Wait(token) == Answer::Yes) …
template <class T = void> class Promise {
public:
    // Nobody else's code runs in these: those who wait go on at the next resume point of the frame.
    void Set() const
        requires std::is_void_v<T>
    {
        _signal->End();
    }
    template <class Value>
        requires std::convertible_to<Value, T>
    void Set(Value&& value) const {
        if (_signal->HasEnded) return;
        _signal->Result.emplace(std::forward<Value>(value));
        _signal->End();
    }
    void Fail(std::exception_ptr error) const { _signal->End(std::move(error)); }
    void Cancel() const { _signal->End(std::make_exception_ptr(Cancelled())); }

    // Any number of flows may wait. Cancelling the token ends only this wait.
    Task<T> Wait(CancellationToken token = {}) const { return Detail::WaitFor<T>(_signal, std::move(token)); }

private:
    Shared<Detail::SignalWith<T>> _signal{new Detail::SignalWith<T>()};
};

} // namespace Vantor
