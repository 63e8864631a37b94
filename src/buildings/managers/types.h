/*
 * The forward declaration spares those who call DescribeManagers the registry's own header.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeManagers(TypeRegistry& types);

} // namespace Client
