#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallVideoChannels(Container& mission); // what makes the offers
void InstallVideoBonuses(Container& mission);  // what shows and delivers them

} // namespace Client
