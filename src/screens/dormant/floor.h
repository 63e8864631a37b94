#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
class TypeRegistry;
} // namespace Vantor

namespace Client {

// Parts that no window has. Each wakes when a layout names it.
void DescribeDormantScreens(TypeRegistry& types);

// Windows that nothing opens. Each wakes when somebody shows it.
void InstallDormantScreens(Container& mission);

} // namespace Client
