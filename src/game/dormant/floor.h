#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Another material for each quality, which no renderer has. It wakes when a template names it.
void DescribeDormantGame(TypeRegistry& types);

} // namespace Client
