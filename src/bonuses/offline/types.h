/*
 * Declares the one function that registers the offline bonus types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeOfflineBonuses(TypeRegistry& types);

} // namespace Client
