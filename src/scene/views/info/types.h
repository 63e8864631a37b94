#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The texts for developers.
void DescribeInfoViews(TypeRegistry& types);

} // namespace Client
