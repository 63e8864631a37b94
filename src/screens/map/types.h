/*
 * Declares DescribeMap, the single call that registers the map's types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeMap(TypeRegistry& types);

} // namespace Client
