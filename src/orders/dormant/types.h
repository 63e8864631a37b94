/*
 * Declares the call that registers the dormant order panel.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantOrders(TypeRegistry& types);

} // namespace Client
