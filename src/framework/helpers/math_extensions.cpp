/*
 * Turns fractional amounts into whole big numbers, and picks evenly spread directions by a random
 * angle.
 */
#include "framework/helpers/math_extensions.h"

#include "base/math/random.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace Vantor {

// The order of the arguments matters: std::min returns the first if that is not a number, so it
// reaches FromDouble instead of becoming the largest double.
BigInt ToBigInteger(double amount) { return BigInt::FromDouble(std::min(amount, std::numeric_limits<double>::max())); }

Vec2 OnUnitCircle() {
    const float angle = Random::Global().Float(0, 2 * std::numbers::pi_v<float>);
    return {std::sin(angle), std::cos(angle)};
}

} // namespace Vantor
