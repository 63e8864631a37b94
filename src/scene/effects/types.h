#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The coins that fly to their counter.
void DescribeSceneEffects(TypeRegistry& types);

} // namespace Client
