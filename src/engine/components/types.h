#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// Small things that objects of any scene can carry.
void DescribeComponents(TypeRegistry& types);

} // namespace Engine
