#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Widgets that no window of the shop has. Each wakes when a layout names it.
void DescribeDormantShop(TypeRegistry& types);

} // namespace Client
