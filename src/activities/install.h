/*
 * Declares the bindings of the activities, one function for each container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallActivities(Container& project);
void InstallActivitiesInMission(Container& mission);

} // namespace Client
