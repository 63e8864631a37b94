#pragma once

#include "base/math/color.h"
#include "base/math/vector.h"

#include <cmath>

// Colours out of colours.
namespace Vantor {

constexpr Color ReplaceA(Color color, float opacity) { return {color.R, color.G, color.B, opacity}; }
constexpr Color MulA(Color color, float k) { return ReplaceA(color, color.A * k); }
constexpr Color MulRGB(Color color, float k) { return {color.R * k, color.G * k, color.B * k, color.A}; }
inline Vec4 ToVector4(Color color) { return {color.R, color.G, color.B, color.A}; }

// `share` of the way from one to the other.
inline Color Mix(Color from, Color to, float share) {
    return {std::lerp(from.R, to.R, share), std::lerp(from.G, to.G, share), std::lerp(from.B, to.B, share),
        std::lerp(from.A, to.A, share)};
}

} // namespace Vantor
