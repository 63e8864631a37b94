#pragma once

#include "base/namespace.h"

#include <string>

// Numbers as the game's data and screens write them: a decimal point, no grouping, whatever the device says.
namespace Vantor {

// Up to 7 significant digits (15 for a double), no trailing zeros.
std::string ToText(float value);
std::string ToText(double value);

// Exactly that many decimals.
std::string ToFixedText(double value, int decimals);

// To the nearest whole number; a half goes to the even neighbour.
double Round(double value);

// Cuts towards zero and stops at the ends of the range. Not a number gives 0.
int ToInt(double value);
long long ToInt64(double value);

} // namespace Vantor
