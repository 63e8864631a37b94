/*
 * Declares the call that adds the finance records to a TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeFinance(TypeRegistry& types);

} // namespace Client
