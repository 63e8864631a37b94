/*
 * Declares the one call that binds the ladder into a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallProductionBonuses(Container& mission);

} // namespace Client
