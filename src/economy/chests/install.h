/*
 * Declares the call that adds chest rewards to a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallChests(Container& project);

} // namespace Client
