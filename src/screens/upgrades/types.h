/*
 * Declares the one call that describes the upgrade windows' types.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeUpgrades(TypeRegistry& types);

} // namespace Client
