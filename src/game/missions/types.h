/*
 * Declares the one call that registers the mission folder's types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeMissions(TypeRegistry& types);

} // namespace Client
