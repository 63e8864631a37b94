#pragma once

#include "base/namespace.h"

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// One for each file of this folder that has kinds of quest. Every kind stands in its file alone: its record, as the
// table of quests has it, and the task of the same name, with all that is special about it.
void DescribeMoneyQuests(TypeRegistry& types);
void DescribeEventQuests(TypeRegistry& types);
void DescribeOpeningQuests(TypeRegistry& types);
void DescribeGoodsQuest(TypeRegistry& types);
void DescribeLevelQuests(TypeRegistry& types);
void DescribeManagerQuests(TypeRegistry& types);

} // namespace Client
