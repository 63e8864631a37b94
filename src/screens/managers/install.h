/*
 * Declares the call that binds the manager screens into a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallManagerScreens(Container& mission);

} // namespace Client
