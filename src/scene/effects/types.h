#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The coins that fly to their counter, and the small behaviours of effects.
void DescribeSceneEffects(TypeRegistry& types);

} // namespace Client
