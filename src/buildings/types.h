/*
 * Taking TypeRegistry by reference lets a forward declaration stand in for its header.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeBuildings(TypeRegistry& types);

} // namespace Client
