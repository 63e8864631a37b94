/*
 * Reads a value between evenly spaced ones by mixing the two neighbours of a place.
 */
#include "engine/drawing/surfaces/gradient.h"

#include "base/math/color_extensions.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

float Mix(float a, float b, float share) { return std::lerp(a, b, share); }

template <class T> T Find(const std::vector<T>& values, float place, T otherwise) {
    if (values.empty()) return otherwise;
    // With the values 0, 10 and 20, the place 0.75 gives the index 1.5, so 10 and 20 are mixed by
    // half to 15. At place 1 the last value is its own neighbour.
    const float index = std::clamp(place, 0.f, 1.f) * static_cast<float>(values.size() - 1);
    const auto first = static_cast<std::size_t>(index);
    return Mix(values[first], values[std::min(first + 1, values.size() - 1)], index - std::floor(index));
}

} // namespace

Color At(const std::vector<Color>& colors, float place) { return Find(colors, place, Color{1, 1, 1, 1}); }
float At(const std::vector<float>& values, float place) { return Find(values, place, 1.f); }

} // namespace Engine
