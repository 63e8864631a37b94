/*
 * Declares the one call that registers the event windows' types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeEventWindows(TypeRegistry& types);

} // namespace Client
