/*
 * Declares the function that describes adaptive items to a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeAdaptiveItems(TypeRegistry& types);

} // namespace Client
