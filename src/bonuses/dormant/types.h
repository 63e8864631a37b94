/*
 * Declares the one call that registers these widgets and their component.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDormantBonuses(TypeRegistry& types);

} // namespace Client
