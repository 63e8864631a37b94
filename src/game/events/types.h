/*
 * Declares the registration of the event types with a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeEvents(TypeRegistry& types);

} // namespace Client
