/*
 * Declares the one call that registers the types of the daily gifts.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeDailyBonus(TypeRegistry& types);

} // namespace Client
