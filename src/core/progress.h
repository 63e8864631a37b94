#pragma once

#include "core/values/range.h"

#include <functional>

namespace Vantor {

// Passes on the progress of one step, from 0 to 1, as that part of the whole: a step that fills the range from 0.3 to 1
// reports 0.65 when half of it is done. Without a listener there is none for the step either.
std::function<void(float)> RemapProgress(RangeF part, std::function<void(float)> progress);

} // namespace Vantor
