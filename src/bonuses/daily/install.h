/*
 * Declares the one call that binds the daily gifts into a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallDailyBonus(Container& mission);

} // namespace Client
