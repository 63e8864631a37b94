#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Bars, income and all else that shows a building at work.
void DescribeProductionViews(TypeRegistry& types);

} // namespace Client
