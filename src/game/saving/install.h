/*
 * Declares separate calls for the project's and the mission's container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallSaveWarning(Container& project);

void InstallSaving(Container& mission);

} // namespace Client
