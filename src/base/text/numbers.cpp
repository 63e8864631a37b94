/*
 * Turns numbers into text and doubles into integers, with out-of-range input stopping at the ends
 * of the target type.
 */
#include "base/text/numbers.h"

#include <fmt/format.h>

#include <cmath>
#include <limits>

namespace Vantor {

namespace {

template <class T> T Cut(double value) {
    // The upper end of a 64-bit range has no exact double; everything from 2^63 on stops at it.
    constexpr double end = -static_cast<double>(std::numeric_limits<T>::min());
    // The limits come before the cast, which is undefined for NaN and values out of range.
    if (std::isnan(value)) return 0;
    if (value >= end) return std::numeric_limits<T>::max();
    if (value <= -end) return std::numeric_limits<T>::min();
    return static_cast<T>(value);
}

} // namespace

std::string ToText(float value) { return fmt::format("{:.7g}", value); }
std::string ToText(double value) { return fmt::format("{:.15g}", value); }

std::string ToFixedText(double value, int decimals) {
    std::string text = fmt::format("{:.{}f}", value, decimals);
    // -0.04 with one decimal becomes "0.0", while -0.06 keeps its sign as "-0.1".
    if (text.find_first_not_of("-0.") == std::string::npos && text.front() == '-') text.erase(0, 1); // "-0.0"
    return text;
}

// In the default rounding mode halves go to the even neighbour: 2.5 gives 2.
double Round(double value) { return std::nearbyint(value); }

int ToInt(double value) { return Cut<int>(value); }
long long ToInt64(double value) { return Cut<long long>(value); }

} // namespace Vantor
