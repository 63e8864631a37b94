#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Widgets that no window of the bonuses has, each of which wakes when a layout names it, and what may be attached to an
// offer.
void DescribeDormantBonuses(TypeRegistry& types);

} // namespace Client
