/*
 * Declares InstallUpgrades, which binds the upgrade screens into a mission's container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallUpgrades(Container& mission);

} // namespace Client
