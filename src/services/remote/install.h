#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// One of the two: the game has the first. The second wants an IUserLoginProvider and an IRemoteStorageService too.
void InstallNoRemoteSave(Container& project);
void InstallRemoteSave(Container& project);

} // namespace Client
