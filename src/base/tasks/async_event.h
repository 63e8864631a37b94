#pragma once

#include "base/tasks/promise.h"

namespace Vantor {

// A signal that flows wait for and that can be armed again. It carries a value to them, or, as an AsyncEvent, nothing
// but the moment: a click, the end of an animation. All copies stand for the same signal.
template <class T = void> class AsyncResult {
public:
    // Only the first of these counts until the signal is reset; those who come later find the same outcome at once.
    void FireEvent() const
        requires std::is_void_v<T>
    {
        _signal->Set();
    }
    template <class Value>
        requires std::convertible_to<Value, T>
    void SetResult(Value&& value) const {
        _signal->Set(std::forward<Value>(value));
    }
    void FireException(std::exception_ptr error) const { _signal->Fail(std::move(error)); }

    // Cancels the waits that are still open; later ones wait for a new signal.
    void Reset() const {
        _signal->Cancel();
        *_signal = {};
    }

    Task<T> WaitAsync(CancellationToken token = {}) const { return _signal->Wait(std::move(token)); }

private:
    std::shared_ptr<Promise<T>> _signal = std::make_shared<Promise<T>>();
};

using AsyncEvent = AsyncResult<>;

} // namespace Vantor
