/*
 * Matches a purchase with the kind of a quest's task, which KindOf takes from the name of its
 * type. IsAskedFor puts the visible quests that are in process through AsksFor, and one match is
 * enough.
 */
#include "harness/players/quest_wish.h"

#include "buildings/model/children.h"
#include "harness/players/quest_kind.h"
#include "harness/real_game.h"
#include "quests/quests_controller.h"

using namespace Client;

bool AsksFor(const IQuestTaskDefinition& task, const Buyer::Purchase& purchase) {
    const Entity& place = *purchase.Building;
    const bool isSector = place.Has<CBuildingSectorType>();
    const std::string kind = KindOf(task);
    // A task with a subject wants that very slot. One with an empty subject goes on to the kinds
    // below, whatever the place.
    if (const DbEntityId slot = task.Subject(); !slot.IsEmpty() && slot != GetBuildingSlotDef(place)->SlotId)
        return false;
    if (purchase.What == "opening") return kind == "OpenBuilding" || (kind == "OpenSectors" && isSector);
    if (purchase.What == "trap") return kind == "OpenTraps";
    if (purchase.What == "vehicle") return kind == "OpenVehicles";
    if (purchase.What == "time level") return kind == "UpgradeBuildingTime";
    // Whatever is not named above counts as a level here, so a sector's level meets UpgradeTraps,
    // while its trap was answered above.
    return kind == "UpgradeBuilding" || kind == "UpgradeVehicle" ||
           (kind == "UpgradeAllBuildings" && place.Has<CBuildingProdType>()) || (kind == "UpgradeTraps" && isSector) ||
           (kind == "UpgradeWarehouseCapacity" && place.Has<CBuildingWarehouseType>());
}

bool IsAskedFor(RealGame& game, const Buyer::Purchase& purchase) {
    return std::ranges::any_of(game.Get<QuestsController>().GetVisibleTasks(), [&](const IQuestTask* quest) {
        return quest->Status() == QuestTaskStatus::Process && AsksFor(quest->QuestTaskDef(), purchase);
    });
}
