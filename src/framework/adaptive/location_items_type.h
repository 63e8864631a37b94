#pragma once

#include "base/namespace.h"

namespace Vantor {

// In the manner of which location something is to be shown.
enum class LocationItemsType { Current = 0, Campaign = 1, Event = 2 };

} // namespace Vantor
