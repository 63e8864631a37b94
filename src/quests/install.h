/*
 * Declares the function that binds the quest services in a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallQuests(Container& mission);

} // namespace Client
