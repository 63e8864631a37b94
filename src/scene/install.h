#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
}

namespace Client {

// What dresses an island for its mission. The island's own objects come with the installers that stand in its scenes.
void InstallScene(Container& mission);

} // namespace Client
