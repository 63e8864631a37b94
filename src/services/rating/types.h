/*
 * Declares the entry that registers the rating's types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeRating(TypeRegistry& types);

} // namespace Client
