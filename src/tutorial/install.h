/*
 * Declares the call that binds the tutorial into a mission's container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallTutorial(Container& mission);

} // namespace Client
