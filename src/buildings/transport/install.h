/*
 * Declares the function that binds the transport controllers of a mission.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallTransportInMission(Container& mission);

} // namespace Client
