/*
 * Declares the one call that registers the manager screens' behaviours.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeManagerScreens(TypeRegistry& types);

} // namespace Client
