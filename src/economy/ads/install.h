#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// The videos, their price, and the reward that does away with them. It comes after the AdsConfig has been bound.
void InstallAds(Container& project);

} // namespace Client
