/*
 * Declares the call that describes the dormant behaviours, with the registry only
 * forward-declared.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantHud(TypeRegistry& types);

} // namespace Client
