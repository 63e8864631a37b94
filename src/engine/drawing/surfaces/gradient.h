#pragma once

#include "base/math/color.h"

#include <vector>

namespace Engine {

// What changes on its way, given at even distances: the first value holds at 0, the last one at 1. Without any it is
// white, and 1.
Color At(const std::vector<Color>& colors, float place);
float At(const std::vector<float>& values, float place);

} // namespace Engine
