#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Describes every type of the game, feature by feature.
void DescribeTypes(TypeRegistry& types);

} // namespace Client
