/*
 * Declares the function through which quest screens meet the TypeRegistry.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeQuestScreens(TypeRegistry& types);

} // namespace Client
