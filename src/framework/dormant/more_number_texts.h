#pragma once

#include <string>

// Numbers that nothing shows the player today.
namespace Vantor::ScientificNotation {

std::string ToPerSeconds(double income); // "15.0 a/s" in the player's language

// A reward that is certain is short; one that is left to chance is "5+" or "5-8".
std::string FormatRewardValue(double min, bool hasRandom);
std::string FormatRewardValue(double min, double max, bool hasRandom);

// A number that counts percents already.
std::string GetPercentString(float percents);     // 12.5 is "12.50%"
std::string GetIntPercentString(double percents); // 12.9 is "12%"

} // namespace Vantor::ScientificNotation
