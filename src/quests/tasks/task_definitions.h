#pragma once

#include "game/quests/mission_task_definition.h"

// The kinds of quest, as the table of quests names them. Each is run by the task of the same name.
namespace Client {

// The term of what a title names: "baling press" in "Build the baling press". It has a text of its own, since many
// languages change a noun there.
inline std::string NameInTitleTerm(const DbEntityId& id) { return "Quest/Name/" + id.Id(); }

// Those about one slot of the mission.
struct ISlotTaskDefinition : IQuestTaskWithTarget {
    DbEntityId Id;

protected:
    ISlotTaskDefinition() = default;
};

// Money
struct EarnedSoftTaskDefinition : IQuestTaskWithTarget {};
struct EarnedUpgradeTaskDefinition : IQuestTaskWithTarget {};
struct SpentUpgradeTaskDefinition : IQuestTaskWithTarget {};

// Things that happen
struct CompleteOrdersTaskDefinition : IQuestTaskWithTarget {};
struct OpenFreeChestTaskDefinition : IQuestTaskWithTarget {};
struct ActivateBonusesTaskDefinition : IQuestTaskWithTarget {};
struct WatchAdsTaskDefinition : IQuestTaskWithTarget {};

// Opening and producing
struct OpenBuildingTaskDefinition : IQuestTaskDefinition {
    DbEntityId Id; // of the slot
};
struct OpenSectorsTaskDefinition : IQuestTaskWithTarget {};
struct OpenTrapsTaskDefinition : IQuestTaskWithTarget {};
struct OpenVehiclesTaskDefinition : ISlotTaskDefinition {};
struct EarnedPerBuildingsTaskDefinition : IQuestTaskWithTarget {
    DbEntityId Id; // of the BuildingDefinition
};

// Levels
struct UpgradeBuildingTaskDefinition : ISlotTaskDefinition {};
struct UpgradeBuildingTimeTaskDefinition : ISlotTaskDefinition {};
struct UpgradeVehicleTaskDefinition : ISlotTaskDefinition {};
struct UpgradeWarehouseCapacityTaskDefinition : IQuestTaskWithTarget {};
struct UpgradeAllBuildingsTaskDefinition : IQuestTaskWithTarget {};
struct UpgradeTrapsTaskDefinition : IQuestTaskWithTarget {};

// Managers
struct UpgradeManagerTaskDefinition : IQuestTaskWithTarget {
    DbEntityId ManagerId;
};
struct UpgradeAllManagersTaskDefinition : IQuestTaskWithTarget {};

} // namespace Client
