/*
 * Declares the call that registers the income bonus types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeIncomeBonuses(TypeRegistry& types);

} // namespace Client
