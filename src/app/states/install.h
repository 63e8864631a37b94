#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// The states that lead to a mission and away from it. They live as long as the program.
void InstallStates(Container& project);

// The state in which one mission is played.
void InstallPlayState(Container& mission);

} // namespace Client
