#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// Describes all that scene files can be made of by themselves.
void DescribeEngine(TypeRegistry& types);

} // namespace Engine
