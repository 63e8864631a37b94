#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace QEcs {

// The components that every part of the game builds on.
void DescribeEcs(TypeRegistry& types);

} // namespace QEcs
