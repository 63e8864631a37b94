#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// What missions know of their quests.
void DescribeQuestRecords(TypeRegistry& types);

} // namespace Client
