#include "quests/types.h"

#include "core/types/types.h"
#include "quests/quest_storage.h"
#include "quests/tasks/task_definitions.h"

namespace Client {

namespace {

enum class QuestCounts { Always, MayBeRelative };

template <class T> void DescribeQuestKind(TypeRegistry& types, QuestCounts counts, std::string_view typeId = {}) {
    auto&& kind = types.Describe<T>("Client.Quests.Definitions." + TypeName<T>(), typeId);
    kind.template Base<
        std::conditional_t<std::derived_from<T, IQuestTaskWithTarget>, IQuestTaskWithTarget, IQuestTaskDefinition>>();
    if constexpr (requires { &T::Id; }) kind.Member("Id", &T::Id);
    if constexpr (requires { &T::ManagerId; }) kind.Member("ManagerId", &T::ManagerId);
    if (counts == QuestCounts::MayBeRelative) kind.Member("IsRelative", &T::IsRelative);
}

void DescribeQuestKinds(TypeRegistry& types) {
    using enum QuestCounts;
    DescribeQuestKind<ActivateBonusesTaskDefinition>(types, MayBeRelative, "103e2959-35f6-4c6e-ba2b-1ceb14a740d5");
    DescribeQuestKind<CompleteOrdersTaskDefinition>(types, MayBeRelative, "d093ee73-abce-4433-8115-20bb83cbaa04");
    DescribeQuestKind<EarnedSoftTaskDefinition>(types, MayBeRelative, "c1345a2b-8284-4f26-a7a7-23783ca89da5");
    DescribeQuestKind<EarnedUpgradeTaskDefinition>(types, MayBeRelative, "fbb0d2d5-5566-4e94-a5cc-5e4be9c4ad09");
    DescribeQuestKind<OpenFreeChestTaskDefinition>(types, MayBeRelative, "3c17d3ba-9327-4473-966d-b97e817c1e01");
    DescribeQuestKind<SpentUpgradeTaskDefinition>(types, Always, "c8481c1e-9ef5-4d47-8578-9ba777543298");
    DescribeQuestKind<WatchAdsTaskDefinition>(types, MayBeRelative, "2b71aeaa-81e2-4077-ac5e-c861afc00623");
    DescribeQuestKind<EarnedPerBuildingsTaskDefinition>(types, MayBeRelative, "9abeaa06-11e3-4234-93af-2d8649cf4601");
    DescribeQuestKind<OpenBuildingTaskDefinition>(types, MayBeRelative, "7a24bfbd-e982-466d-935d-b1c82863f420");
    DescribeQuestKind<OpenSectorsTaskDefinition>(types, Always);
    DescribeQuestKind<OpenTrapsTaskDefinition>(types, Always, "f3d20dec-af2b-4069-aec6-503758ddb4b7");
    DescribeQuestKind<OpenVehiclesTaskDefinition>(types, Always, "fb6bb9e2-dc30-46a1-aa10-a81a3500fa90");
    DescribeQuestKind<UpgradeBuildingTaskDefinition>(types, Always, "9adee670-b6e5-481d-85b8-355539c555ae");
    DescribeQuestKind<UpgradeBuildingTimeTaskDefinition>(types, Always, "a0f4a480-f791-4338-9a41-13ee3e2bfd34");
    DescribeQuestKind<UpgradeVehicleTaskDefinition>(types, Always, "c340969a-cafb-4bd3-a210-8bd234abc300");
    DescribeQuestKind<UpgradeWarehouseCapacityTaskDefinition>(types, Always, "c91d114d-3bef-4fb2-a51e-e7d3d0758424");
    DescribeQuestKind<UpgradeAllBuildingsTaskDefinition>(types, Always, "4bef64e9-cb24-422b-af9b-59fdb6dc1680");
    DescribeQuestKind<UpgradeTrapsTaskDefinition>(types, Always, "1791d63e-fb2b-4df5-a742-d729df028cd1");
    DescribeQuestKind<UpgradeManagerTaskDefinition>(types, Always, "b41fb7ff-4682-4d61-a7b2-6429376a4381");
    DescribeQuestKind<UpgradeAllManagersTaskDefinition>(types, Always, "2fc0c34b-e519-4658-b77f-04fc44ddd642");
}

} // namespace

void DescribeQuests(TypeRegistry& types) {
    DescribeQuestKinds(types);

    const std::string space = "Client.Quests.Model.Storage.";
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
