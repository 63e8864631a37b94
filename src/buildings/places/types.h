#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The behaviours by which a scene gives the works their places.
void DescribePlaces(TypeRegistry& types);

} // namespace Client
