/*
 * Declares the call that registers the dormant shop widgets' types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantShop(TypeRegistry& types);

} // namespace Client
