/*
 * Declares the single entry point that registers the dormant animation types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantAnimation(TypeRegistry& types);

} // namespace Client
