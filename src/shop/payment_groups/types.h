/*
 * Declares the one call that registers the payment group types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribePaymentGroups(TypeRegistry& types);

} // namespace Client
