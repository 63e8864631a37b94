/*
 * Declares the single call that describes the guides' behaviours, with the registry only
 * forward-declared.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeGuides(TypeRegistry& types);

} // namespace Client
