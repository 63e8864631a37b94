/*
 * Declares the one call that registers the data of the orders.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeOrders(TypeRegistry& types);

} // namespace Client
