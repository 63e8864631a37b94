#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The camera rig of a mission.
void DescribeScene(TypeRegistry& types);

} // namespace Client
