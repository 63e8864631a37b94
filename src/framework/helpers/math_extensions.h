#pragma once

#include "base/math/big_int.h"
#include "base/math/vector.h"

namespace Vantor {

// An amount that was reckoned with fractions, cut to whole ones. One that has grown to infinity counts as the largest
// double; not a number and minus infinity throw OverflowError.
BigInt ToBigInteger(double amount);

// A random point at distance 1 from the origin.
Vec2 OnUnitCircle();

} // namespace Vantor
