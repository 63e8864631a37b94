/*
 * Shortens numbers by splitting them into a power of 1000, which becomes letters, and a remainder
 * from 1 to below 1000, which is shown with about three digits. The factor functions put an "x"
 * before the results of the others.
 */
#include "framework/text/scientific_notation.h"

#include "base/math/big_int.h"
#include "base/text/format.h"
#include "base/text/numbers.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Vantor {

namespace {

constexpr double ShownInFull = 10000; // below this

// How many times a number can be divided by 1000. What lacks no more than a ten-thousandth counts as whole: 999,999 is
// a million.
int Thousands(double value) { return static_cast<int>(std::log(value) / std::log(1000.0) + 0.0001); }

// "a" to "z", then "aa" to "az", "aza", "ba" to "bz", "bza" …
std::string Suffix(int thousands) {
    const auto letter = [](int number) { return static_cast<char>('a' + number); };
    // Needs at least 1, which holds because only numbers from 10000 on get here.
    if (thousands <= 26) return {letter(thousands - 1)};
    // From 27 on, 27 numbers in a row share the same beginning: 27 is "aa", 52 is "az", 53 is
    // "aza" and 54 starts anew with "ba".
    const std::string first = Suffix(thousands / 27);
    const int second = thousands % 27;
    return second < 26 ? first + letter(second) : first + "za";
}

} // namespace

std::string ScientificNotation::ToShortString(double value) {
    // Written as a negation so that NaN ends up here too and not in the logarithm. Negative
    // numbers also stay unshortened, whatever their size.
    if (!(value >= ShownInFull)) return std::to_string(ToInt64(value));
    // Brings infinity down to a finite number, for which the logarithm and the power below are
    // finite as well.
    value = std::min(value, std::numeric_limits<double>::max());
    const int thousands = Thousands(value);
    const int hundredths = ToInt(Round(value / std::pow(1000.0, thousands) * 100));
    const int whole = hundredths / 100;
    // The digits are cut to four characters, not rounded again: 15678 gives 1568 hundredths, then
    // "15.68" and at last "15.6 a". From 100 on the decimals go altogether, so 123456 is "123 a".
    const std::string digits =
        whole >= 100 ? std::to_string(whole) : Text::Format("{0}.{1:00}", whole, hundredths % 100).substr(0, 4);
    return digits + " " + Suffix(thousands);
}

std::string ScientificNotation::ToShortString(const BigInt& value, bool noZero) {
    if (noZero && value == 0) return "";
    const double size = value.ToDouble();
    return size < ShownInFull ? ToText(value) : ToShortString(size);
}

std::string ScientificNotation::GetStringOneDecimal(float value) {
    const bool isWhole = std::abs(value - Round(value)) <= 0.0001;
    return ToFixedText(value, isWhole ? 0 : 1);
}

std::string ScientificNotation::GetMultiplierString(float factor) { return "x" + GetStringOneDecimal(factor); }
// Below 10000 this shows an integer, so a factor such as 1.5 loses its half; GetMultiplierString
// keeps it.
std::string ScientificNotation::GetMultiplierShortString(float factor) { return "x" + ToShortString(factor); }

std::string ScientificNotation::GetPercentStringNormalized(float share) {
    return std::to_string(ToInt(std::floor(share * 100))) + "%";
}
std::string ScientificNotation::GetIntPercentStringNormalized(double share) {
    return std::to_string(ToInt(Round(share * 100))) + "%";
}

} // namespace Vantor
