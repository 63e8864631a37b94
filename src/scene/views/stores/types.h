#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// What shows goods, and the room for them.
void DescribeStoreViews(TypeRegistry& types);

} // namespace Client
