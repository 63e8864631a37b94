/*
 * Declares the one call that binds this folder's windows.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallDormantScreens(Container& mission);

} // namespace Client
