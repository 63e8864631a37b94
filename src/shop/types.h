/*
 * Declares the entry point through which the shop's types are registered with a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeShop(TypeRegistry& types);

} // namespace Client
