/*
 * Declares the function that describes the dormant behaviours to a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantGame(TypeRegistry& types);

} // namespace Client
