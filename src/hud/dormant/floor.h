#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Scales for screens of another width, which no layout needs. It wakes when one names it.
void DescribeDormantHud(TypeRegistry& types);

} // namespace Client
