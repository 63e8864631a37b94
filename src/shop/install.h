/*
 * Declares the calls that bind the shop into its two containers.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallPaymentGroups(Container& project);
void InstallShop(Container& mission);

} // namespace Client
