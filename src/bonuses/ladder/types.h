/*
 * Declares the single call that registers the ladder's types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeProductionBonuses(TypeRegistry& types);

} // namespace Client
