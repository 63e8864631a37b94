#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeOrdersScreen(TypeRegistry& types); // with all its panels

} // namespace Client
