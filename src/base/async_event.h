#pragma once

#include "base/promise.h"

namespace Vantor {

// A signal that flows wait for and that can be armed again: a click, the end of an animation, a dialog's answer. All
// copies stand for the same event.
class AsyncEvent {
public:
    // Only the first of these counts until the event is reset; those who come later find the same outcome at once.
    void FireEvent() const { _signal->Set(); }
    void FireException(std::exception_ptr error) const { _signal->Fail(std::move(error)); }

    // Cancels the waits that are still open; later ones wait for a new signal.
    void Reset() const {
        _signal->Cancel();
        *_signal = {};
    }

    Task<> WaitAsync(CancellationToken token = {}) const { return _signal->Wait(std::move(token)); }

private:
    std::shared_ptr<Promise<>> _signal = std::make_shared<Promise<>>();
};

} // namespace Vantor
