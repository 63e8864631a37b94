/*
 * Declares the single call that registers the save types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeSaving(TypeRegistry& types);

} // namespace Client
