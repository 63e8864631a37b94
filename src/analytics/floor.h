#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallAnalytics(Container& project);

// Binds a reporter for each service that is on: its key stands in the configuration, and its port is bound. Both have
// to be there by now.
void InstallReporters(Container& project);

} // namespace Client
