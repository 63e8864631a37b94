/*
 * Declares the call that binds the quality services into a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallQuality(Container& project);

} // namespace Client
