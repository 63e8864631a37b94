/*
 * Offers the registration of the tutorial's types without pulling in their headers.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeTutorial(TypeRegistry& types);

} // namespace Client
