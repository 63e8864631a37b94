#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Traps, and the boats that work a sector.
void DescribeSectorViews(TypeRegistry& types);

} // namespace Client
