/*
 * Declares the function that registers the quest helper's definition type.
 */
#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

void DescribeQuestHelper(TypeRegistry& types);

} // namespace Client
