/*
 * Declares the call that registers the types of the ads.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeAds(TypeRegistry& types);

} // namespace Client
