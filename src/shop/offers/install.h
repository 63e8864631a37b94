/*
 * Declares the call that binds the offers' parts into a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallOffers(Container& mission);

} // namespace Client
