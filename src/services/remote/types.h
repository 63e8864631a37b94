/*
 * Declares the step that describes the remote save to a type registry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeRemoteSave(TypeRegistry& types);

} // namespace Client
