/*
 * Declares the one call that registers this folder's behaviours.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantScreens(TypeRegistry& types);

} // namespace Client
