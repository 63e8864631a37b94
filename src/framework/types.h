/*
 * Declares the function that describes the framework to a given TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {

class TypeRegistry;

void DescribeFramework(TypeRegistry& types);

} // namespace Vantor
