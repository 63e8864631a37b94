#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// Wakes the timed event: its real services and its windows. It has to come before InstallEvents, whose stand-ins it
// displaces. The game does not call it; docs/events.md tells what else it takes.
void InstallLiveEvents(Container& mission);

} // namespace Client
