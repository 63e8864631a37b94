/*
 * Declares the one call that registers the types of offers.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeOffers(TypeRegistry& types);

} // namespace Client
