/*
 * Declares the map's registration, for which a forward-declared Container is enough.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallMap(Container& mission);

} // namespace Client
