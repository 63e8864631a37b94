/*
 * Declares the building bindings, one call for each of two containers.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallBuildings(Container& project);
void InstallBuildingsInMission(Container& mission);

} // namespace Client
