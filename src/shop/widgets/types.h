/*
 * Declares the one call that registers the shop's widget types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeWidgets(TypeRegistry& types);

} // namespace Client
