/*
 * Declares the call that binds the reminders into a container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallReminders(Container& mission);

} // namespace Client
