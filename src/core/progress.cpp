/*
 * Wraps a progress listener in a closure that owns it and rescales each report.
 */
#include "core/progress.h"

namespace Vantor {

std::function<void(float)> RemapProgress(RangeF part, std::function<void(float)> progress) {
    if (!progress) return {};
    return [part, progress = std::move(progress)](float done) { progress(part.Lerp(done)); };
}

} // namespace Vantor
