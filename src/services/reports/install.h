/*
 * Declares the two binding steps for reports, one per container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallReports(Container& project);
void InstallReportsInMission(Container& mission);

} // namespace Client
