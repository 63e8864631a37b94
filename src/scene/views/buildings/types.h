#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The behaviours of slots and of the bodies that stand in them.
void DescribeBuildingViews(TypeRegistry& types);

} // namespace Client
