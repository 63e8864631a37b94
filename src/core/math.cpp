/*
 * Evaluates throw arcs in closed form and divides big integers as doubles, keeping no state.
 */
#include "core/math.h"

#include "base/big_int.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace Vantor {

float Parabola1D(float height, float t) { return 4 * height * t * (1 - t); }

glm::vec2 Parabola2D(glm::vec2 start, glm::vec2 end, float height, float t) {
    return glm::mix(start, end, std::clamp(t, 0.f, 1.f)) + glm::vec2(0, Parabola1D(height, t));
}

double Divide(const BigInt& source, const BigInt& target) {
    const double a = source.ToDouble(), b = target.ToDouble();
    if (std::isfinite(a) && std::isfinite(b)) return a / b;
    // When an amount is too large for a double, subtracting logarithms still gives the ratio:
    // 1e400 over 1e399 yields about 10.
    return std::exp(source.Log() - target.Log());
}

} // namespace Vantor
