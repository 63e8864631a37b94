/*
 * Declares the call that describes the chest classes to a type registry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeChests(TypeRegistry& types);

} // namespace Client
