/*
 * Makes the quest types known to the registry: each group of kinds through its own function, then
 * the two classes that hold the progress.
 */
#include "quests/floor.h"
#include "quests/kinds/kinds.h"
#include "quests/quest_storage.h"

namespace Client {

void DescribeQuests(TypeRegistry& types) {
    // The functions must share one signature, or the braced list has no common type to loop over.
    for (const auto describe : {DescribeMoneyQuests, DescribeEventQuests, DescribeOpeningQuests, DescribeGoodsQuest,
             DescribeLevelQuests, DescribeManagerQuests})
        describe(types);

    const std::string space = "Client.Quests.Model.Storage.";
    // These strings are separate from the C++ names, so renaming a member in code leaves its
    // registered name as it was.
    types.Describe<QuestItemStorage>(space + "QuestItemStorage")
        .Member("Id", &QuestItemStorage::Id)
        .Member("PreviousValue", &QuestItemStorage::PreviousValue)
        .Member("CurrentValue", &QuestItemStorage::CurrentValue)
        .Member("Status", &QuestItemStorage::Status)
        .Member("Processed", &QuestItemStorage::Processed)
        .Member("Shown", &QuestItemStorage::Shown);
    types.Describe<QuestStorage>(space + "QuestStorage", "4e924de3-8cce-45a6-aa2b-e3de593f1382")
        .Base<IMissionStorageSegment>()
        .Member("QuestItemsList", &QuestStorage::QuestItemsList)
        .Member("MaxVisibleTaskCount", &QuestStorage::MaxVisibleTaskCount);
}

} // namespace Client
