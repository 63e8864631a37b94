#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Timelines for machines that no island has: with a door, a melt, or a product that grows in place; what they are put
// together from, and scenery that moves by itself. Each wakes when a template names it.
void DescribeDormantAnimation(TypeRegistry& types);

} // namespace Client
