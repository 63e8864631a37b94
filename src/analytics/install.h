/*
 * Declares the call that binds the analytics manager and start listener.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallAnalytics(Container& project);

} // namespace Client
