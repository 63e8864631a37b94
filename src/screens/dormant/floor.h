#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
class TypeRegistry;
} // namespace Vantor

namespace Client {

// Parts that no window has, each of which wakes when a layout names it; and windows that nothing opens.
void DescribeDormantScreens(TypeRegistry& types);

void InstallDormantScreens(Container& mission);

} // namespace Client
