#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The views of the works, and the components that lead to them.
void DescribeViews(TypeRegistry& types);

} // namespace Client
