/*
 * Declares the registration of the analytics types, with the registry only forward-declared.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeAnalytics(TypeRegistry& types);

} // namespace Client
