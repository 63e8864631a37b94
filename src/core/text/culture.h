#pragma once

#include "base/namespace.h"

#include <string>

namespace Vantor {

// How people write amounts of money where the player lives.
struct Culture {
    std::string DecimalSeparator = ".";
    std::string GroupSeparator = ","; // between thousands
    int CurrencyDecimals = 2;
};

// The one of this process: US English, unless a platform with a store sets its own.
inline Culture CurrentCulture;

} // namespace Vantor
