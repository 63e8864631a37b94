#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The marks of bubbles and badges, and the tables that say what they show.
void DescribeBubbles(TypeRegistry& types);

} // namespace Client
