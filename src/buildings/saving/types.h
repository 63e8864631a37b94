/*
 * Declares the function that describes the saved works and their updates.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeSavedWorks(TypeRegistry& types);

} // namespace Client
