#pragma once

#include <string>

namespace Vantor {

class BigInt;

// Numbers as the player reads them: short, however large they are.
namespace ScientificNotation {

// "9999", from 10000 on three digits and a letter for each thousandfold: "15.0 a", "1.05 b" … "1.00 z", "1.00 aa".
std::string ToShortString(double value);
std::string ToShortString(const BigInt& value, bool noZero = false); // noZero: an empty text for 0

// "2", or "1.5" where it is no whole number.
std::string GetStringOneDecimal(float value);

// Factors: "x2", "x1.5"; the other one is for those that grow large: "x2", "x15.0 a".
std::string GetMultiplierString(float factor);
std::string GetMultiplierShortString(float factor);

// A share in whole percents: cut for progress, so that 100% means done, and else rounded.
std::string GetPercentStringNormalized(float share);     // 0.256 is "25%"
std::string GetIntPercentStringNormalized(double share); // 0.256 is "26%"

} // namespace ScientificNotation
} // namespace Vantor
