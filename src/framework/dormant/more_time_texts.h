#pragma once

#include <string>

// Durations that nothing shows the player today, in seconds.
namespace Vantor {

std::string ToLocalizedMinutes(double seconds); // "90m"; less than a minute is "45s"

} // namespace Vantor
