#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// A panel that no window has. It wakes when a layout copies it.
void DescribeDormantOrders(TypeRegistry& types);

} // namespace Client
