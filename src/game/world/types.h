/*
 * Declares DescribeWorld; its reference parameter needs TypeRegistry only forward-declared.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeWorld(TypeRegistry& types);

} // namespace Client
