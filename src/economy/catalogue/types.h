/*
 * Declares the call that describes the catalogue's types to a registry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeCatalogue(TypeRegistry& types);

} // namespace Client
