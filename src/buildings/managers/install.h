/*
 * Declares the call that binds the managers' services into a mission's container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallManagers(Container& mission);

} // namespace Client
