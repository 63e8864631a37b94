#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The managers on the island.
void DescribeManagerViews(TypeRegistry& types);

} // namespace Client
