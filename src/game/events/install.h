#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// The timed event sleeps: its state is loaded and saved, and none ever begins.
void InstallEvents(Container& mission);

} // namespace Client
