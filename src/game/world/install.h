#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// The settings of the build, and where the player is. The finance model must be bound before: it loads first.
void InstallWorld(Container& project);

} // namespace Client
