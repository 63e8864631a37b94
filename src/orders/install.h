#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallOrders(Container& mission); // the logic
void InstallOrdersScreen(Container& mission);

} // namespace Client
