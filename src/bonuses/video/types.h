/*
 * Declares the call that describes the video bonus types to a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeVideoBonuses(TypeRegistry& types);

} // namespace Client
