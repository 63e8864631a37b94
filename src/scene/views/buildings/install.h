#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// What puts a mission's buildings on its island, and answers the taps on them.
void InstallBuildingViews(Container& mission);

} // namespace Client
