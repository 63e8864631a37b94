/*
 * Declares the function that describes the activity records to a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeActivities(TypeRegistry& types);

} // namespace Client
