/*
 * Declares the one call that registers the quality folder's types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeQuality(TypeRegistry& types);

} // namespace Client
