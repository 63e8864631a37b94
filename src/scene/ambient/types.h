#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// What lives and moves on the island by itself.
void DescribeAmbient(TypeRegistry& types);

} // namespace Client
