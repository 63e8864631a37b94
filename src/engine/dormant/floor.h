#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// Small things that no object carries. Each wakes when a scene or a template names it.
void DescribeDormantEngine(TypeRegistry& types);

} // namespace Engine
