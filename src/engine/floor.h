#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// All that scene files can be made of by themselves.
void DescribeEngine(TypeRegistry& types);

// A part of DescribeEngine: small things that objects of any scene can carry.
void DescribeComponents(TypeRegistry& types);

} // namespace Engine
