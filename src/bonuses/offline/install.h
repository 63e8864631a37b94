/*
 * Declares the call that binds the offline bonuses into a mission.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallOfflineBonuses(Container& mission);

} // namespace Client
