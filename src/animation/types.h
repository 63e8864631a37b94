#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The actors, the timelines and the small behaviours that move scenery.
void DescribeAnimation(TypeRegistry& types);

} // namespace Client
