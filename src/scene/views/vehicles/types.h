#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Boats, belts and their cranes, carts, the gantry.
void DescribeVehicleViews(TypeRegistry& types);

} // namespace Client
