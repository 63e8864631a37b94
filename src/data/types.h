#pragma once

#include "base/namespace.h"

namespace Vantor {

class TypeRegistry;

void DescribeData(TypeRegistry& types);

// The player's save and its update actions.
void DescribeSave(TypeRegistry& types);

} // namespace Vantor
