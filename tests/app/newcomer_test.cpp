// The quests alone carry somebody who buys nothing but what the quest on the main screen asks for.
#include "buildings/model/children.h"
#include "harness/players/player.h"
#include "quests/quests_controller.h"
#include "quests/tasks/task_definitions.h"

#include <gtest/gtest.h>

using namespace Client;

namespace {

template <class... Tasks> bool IsAnyOf(const IQuestTaskDefinition& task) {
    return (dynamic_cast<const Tasks*>(&task) || ...);
}

bool AsksFor(const IQuestTaskDefinition& task, const Buyer::Purchase& purchase) {
    const Entity& place = *purchase.Building;
    const DbEntityId& slotId = GetBuildingSlotDef(place)->SlotId;
    if (const auto* opening = dynamic_cast<const OpenBuildingTaskDefinition*>(&task))
        return purchase.What == "opening" && opening->Id == slotId;
    if (const auto* ofSlot = dynamic_cast<const ISlotTaskDefinition*>(&task); ofSlot && ofSlot->Id != slotId)
        return false;
    if (purchase.What == "opening") return IsAnyOf<OpenSectorsTaskDefinition>(task) && place.Has<CBuildingSectorType>();
    if (purchase.What == "trap") return IsAnyOf<OpenTrapsTaskDefinition>(task);
    if (purchase.What == "vehicle") return IsAnyOf<OpenVehiclesTaskDefinition>(task);
    if (purchase.What == "time level") return IsAnyOf<UpgradeBuildingTimeTaskDefinition>(task);
    return IsAnyOf<UpgradeBuildingTaskDefinition, UpgradeVehicleTaskDefinition>(task) ||
           (IsAnyOf<UpgradeAllBuildingsTaskDefinition>(task) && place.Has<CBuildingProdType>()) ||
           (IsAnyOf<UpgradeTrapsTaskDefinition>(task) && place.Has<CBuildingSectorType>()) ||
           (IsAnyOf<UpgradeWarehouseCapacityTaskDefinition>(task) && place.Has<CBuildingWarehouseType>());
}

// Orders, managers and rewards call them by their badges.
class Newcomer : public Player {
public:
    using Player::Player;

private:
    std::optional<Buyer::Purchase> NextPurchase(const std::string&) const override {
        const IQuestTask* quest = _game.Get<QuestsController>().GetFollowedTask();
        for (const Buyer::Purchase& it : Buyer().OnSale())
            if (quest->Status() == QuestTaskStatus::Process && AsksFor(quest->QuestTaskDef(), it)) return it;
        return {};
    }
};

} // namespace

TEST(Newcomer, IsNeverLeftAloneByTheQuests) {
    RealGame game({.Tutorial = true, .FramesPerSecond = 10});
    game.Start();
    Newcomer newcomer(game);
    Player expert(game); // brings them to the next island
    for (const int island : {1, 2, 3}) {
        if (island > 1) {
            expert.PlayUntil([&] { return expert.IsReadyToSail(); }, 100 * 60);
            expert.Sail();
        }
        double last = Clock::Real(), longest = 0; // from one quest that is done to the next
        const double end = last + (island == 1 ? 30 : 10) * 60;
        const auto note = [&] { longest = std::max(longest, Clock::Real() - std::exchange(last, Clock::Real())); };
        const Subscription watching =
            game.Get<QuestsController>().QuestChangeStatus.Subscribe([&](IQuestTask&, QuestTaskStatus status) {
                if (status == QuestTaskStatus::Completed) note();
            });
        newcomer.PlayUntil([&] { return Clock::Real() > end; }, 40 * 60);
        note();
        EXPECT_LE(longest, 8 * 60) << "island " << island;
    }
}
