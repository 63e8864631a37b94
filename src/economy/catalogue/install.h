#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

void InstallCatalogue(Container& project);

// The last chances, and the way to the windows of items.
void InstallCatalogueInMission(Container& mission);

} // namespace Client
