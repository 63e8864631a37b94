/*
 * Declares one function that takes a TypeRegistry, which is only forward-declared.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantScene(TypeRegistry& types);

} // namespace Client
