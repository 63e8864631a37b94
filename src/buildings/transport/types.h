/*
 * Declares the registration of the transport component; TypeRegistry needs only a forward
 * declaration.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeTransport(TypeRegistry& types);

} // namespace Client
