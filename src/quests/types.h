#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// The kinds of quest, and their saved progress.
void DescribeQuests(TypeRegistry& types);

} // namespace Client
