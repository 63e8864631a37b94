/*
 * Declares the call that binds the quest helper in a mission.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallQuestHelper(Container& mission);

} // namespace Client
