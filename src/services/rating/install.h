/*
 * Declares the one call that binds the rating services.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallRating(Container& mission);

} // namespace Client
