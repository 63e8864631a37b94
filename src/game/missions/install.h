#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// Play sessions, for the whole run.
void InstallMissions(Container& project);

// The way out of a mission: its reward, and the change to another one. Others bind the IMissionUnloader.
void InstallMissionControllers(Container& mission);

} // namespace Client
