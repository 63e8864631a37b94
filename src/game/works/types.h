#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The records that a mission's works are made of: goods, buildings, slots, managers.
void DescribeWorks(TypeRegistry& types);

} // namespace Client
