/*
 * Declares the one call that describes the consent types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeConsent(TypeRegistry& types);

} // namespace Client
