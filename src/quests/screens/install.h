/*
 * Declares the call that registers the quest screens with a mission's container.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallQuestScreens(Container& mission);

} // namespace Client
