/*
 * Declares the function that describes the wagon types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeWagons(TypeRegistry& types);

} // namespace Client
