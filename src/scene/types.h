#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The behaviours of the islands' scenes.
void DescribeScene(TypeRegistry& types);

} // namespace Client
