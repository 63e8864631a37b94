#pragma once

#include <string>

// Durations as the player reads them, in seconds. What is left of a second counts as a whole one, and a negative time
// is none. The largest float stands for a time without end, which is "∞".
namespace Vantor {

std::string ToLocalizedTime(double seconds);      // "1d 5h 20m", "1h 20m", "3m 07s", "0s"; the language has the letters
std::string ToShortLocalizedTime(double seconds); // the same in two units at most: "1d 5h"
std::string ToNumericTime(double seconds);        // "01:05", "121:05"
std::string ToTimeInWords(double seconds);        // "4 minutes", for sentences; else as the first

} // namespace Vantor
