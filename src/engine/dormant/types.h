/*
 * Declares the one call that describes these behaviours to a registry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

void DescribeDormantEngine(TypeRegistry& types);

} // namespace Engine
