/*
 * Each Lock queues a promise; the front one passes, and the end of its guard sets the next.
 */
#include "base/tasks/async_mutex.h"

namespace Vantor {

AsyncMutex::Guard::~Guard() {
    if (!_line) return;
    // A flow cancelled behind others just leaves, waking nobody.
    const bool wasFirst = IsFirst();
    _line->erase(_place);
    if (wasFirst && !_line->empty()) _line->front().Set();
}

Task<AsyncMutex::Guard> AsyncMutex::Lock(CancellationToken token) {
    token.ThrowIfCancelled();
    Guard guard(_line);
    if (!guard.IsFirst()) co_await guard._place->Wait(std::move(token));
    co_return guard;
}

} // namespace Vantor
