#pragma once

#include "base/namespace.h"

namespace Vantor {

class TypeRegistry;

// Views, buttons, controls and all else that layouts are made of.
void DescribeUI(TypeRegistry& types);

} // namespace Vantor
