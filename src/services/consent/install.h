/*
 * Declares the one call that binds the consent services.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallConsent(Container& project);

} // namespace Client
