/*
 * Keeps only the first end, storing its failure before the waits are released.
 */
#include "base/tasks/promise.h"

namespace Vantor {

void Detail::Signal::End(std::exception_ptr failure) {
    if (HasEnded) return;
    HasEnded = true;
    Failure = std::move(failure);
    Waits.Release();
}

} // namespace Vantor
