/*
 * Turns the levels of buildings into quest progress, for one slot, for the warehouse or as a sum
 * over a group. On start each task begins to watch its group and passes the level or sum it reads
 * to Observe. A click builds a guide to an upgrade button, or an empty list when there is nothing
 * to lead to. The tasks for sums share two helpers, one that adds up income levels and one that
 * finds the best price among the buildings that a filter lets through.
 */
#include "base/log.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/works/slot_formulas.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/slot_task.h"
#include "quests/kinds/works_guides.h"

#include <algorithm>
#include <functional>

// The levels of buildings. The progress is the level itself, so a target of 10 asks for level 10. Most lead to their
// button only when the player can pay for the next level.
namespace Client {

using enum BuildingUpgradeType;

// The income level of one building.
struct UpgradeBuildingTaskDefinition : ISlotTaskDefinition {};
struct UpgradeBuildingTask : SlotTask<UpgradeBuildingTaskDefinition> {
    using SlotTask::SlotTask;

    void OnStart() override {
        Watch(_game.AllOf<CBuilding, CLevelIncome, COpened>(), [this] {
            // The group covers the open buildings of all slots, so a call may come because of
            // another one. The task therefore asks its own slot, and a closed one reports nothing,
            // whatever its income level.
            if (Slot().Has<COpened>()) Observe(Slot().GetValue<CLevelIncome>());
        });
    }

    GuideActions HandleQuestViewClick() const override {
        // Only an open building that cannot be upgraded now gives no guide. For a closed one the
        // guide is still built, although no level can be bought there yet.
        if (Slot().Has<COpened>() && !CanRise()) return {};
        return GuideToButton(_configs, Slot(), TutorialObject::BuildingUpgradeIncomeButton);
    }
    std::optional<QuestHint> Hint() const override { return CanRise() ? AtPanel : NoHint; }
    // The guide and the hint share this check, so for an open building they agree on whether there
    // is something to do.
    bool CanRise() const { return CanBuyLevel(_game, _finance, Income, Slot()); }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        return island.FaultOfLevel(task.Id, Income);
    }
};

// Its time level, the first of which counts even while it is closed.
struct UpgradeBuildingTimeTaskDefinition : ISlotTaskDefinition {};
struct UpgradeBuildingTimeTask : SlotTask<UpgradeBuildingTimeTaskDefinition> {
    using SlotTask::SlotTask;

    void OnStart() override {
        // There is no test for COpened here, unlike for the income level, so the slot's time level
        // is reported even while the building is closed.
        Watch(_game.AllOf<CBuilding, CLevelTime, COpened>(), [this] { Observe(Slot().GetValue<CLevelTime>()); });
    }

    GuideActions HandleQuestViewClick() const override {
        // The check is for the Time upgrade, and it matters only once the building is open; a
        // closed one still gets its guide.
        if (Slot().Has<COpened>() && !CanBuyLevel(_game, _finance, Time, Slot())) return {};
        return GuideToButton(_configs, Slot(), TutorialObject::BuildingUpgradeTimeButton);
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        return island.FaultOfLevel(task.Id, Time);
    }
};

// The level of a carrier's vehicles.
struct UpgradeVehicleTaskDefinition : ISlotTaskDefinition {};
struct UpgradeVehicleTask : SlotTask<UpgradeVehicleTaskDefinition> {
    using SlotTask::SlotTask;

    void OnStart() override {
        Watch(_game.AllOf<CBuilding, CLevelTransporterUpgrade, COpened>(), [this] {
            // As with income, the level is passed on only from the task's own slot and only when
            // that is open.
            if (Slot().Has<COpened>()) Observe(Slot().GetValue<CLevelTransporterUpgrade>());
        });
    }

    GuideActions HandleQuestViewClick() const override {
        if (Slot().Has<COpened>() && !CanRise()) return {};
        // Vehicles have a guide function of their own, in place of the GuideToButton that the
        // building levels use.
        return GuideToVehicleButton(_configs, Slot(), TutorialObject::UpgradeTransporterButton);
    }
    std::optional<QuestHint> Hint() const override { return CanRise() ? AtPanel : NoHint; }
    bool CanRise() const { return CanBuyLevel(_game, _finance, TransporterUpgrade, Slot()); }

    static std::string FindFault(const Record& task, const QuestIsland& island) {
        return island.FaultOfCarrier(task.Id);
    }
};

struct UpgradeWarehouseCapacityTaskDefinition : IQuestTaskWithTarget {};
// Follows the capacity level of the warehouse. It takes the first entity of the group, so it
// counts on there being one warehouse, and it uses a subscription and a first look in place of
// Watch.
struct UpgradeWarehouseCapacityTask : QuestTaskOf<UpgradeWarehouseCapacityTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        const auto look = [this](const Entity& warehouse) { Observe(warehouse.GetValue<CLevelWarehouseCapacity>()); };
        // The lambda takes a copy of look, because that is a local of OnStart and the subscription
        // outlives the call.
        Keep(Warehouses().OnEntityAdded.Subscribe([look](Entity& warehouse, AnyComponent) { look(warehouse); }));
        // The subscription tells only of what comes later, so a warehouse that is already there
        // and open is looked at once by hand. Otherwise its level would count only after the next
        // event.
        if (const Entity* warehouse = FindWarehouse(); warehouse && warehouse->Has<COpened>()) look(*warehouse);
    }
    Group& Warehouses() const { return _game.AllOf<CBuilding, CLevelWarehouseCapacity, CBuildingWarehouseType>(); }
    const Entity* FindWarehouse() const {
        // An empty group is logged as an error, and callers still check the pointer before they
        // use it.
        if (Warehouses().IsEmpty()) Log::Error("There is no Warehouse");
        return Warehouses().First();
    }

    GuideActions HandleQuestViewClick() const override {
        const Entity* warehouse = FindWarehouse();
        // There is no exception for a closed warehouse here: whenever the next level cannot be
        // bought, the guide is empty.
        if (!warehouse || !CanBuyLevel(_game, _finance, WarehouseCapacity, *warehouse)) return {};
        return GuideToButton(_configs, *warehouse, TutorialObject::UpgradeWarehouseButton);
    }
    std::optional<QuestHint> Hint() const override { return NoHint; }

    static std::string FindFault(const Record&, const QuestIsland& island) {
        return island.FaultOfSum(BuildingType::Warehouse, GetWarehouseMaxLevel);
    }
};

// Sums. What stands at a gate or at its last level soon has the lowest price, and is no place to lead to.

static int SumOfIncomeLevels(const Group& buildings) {
    // An empty group gives 0, and levels of 3 and 5 give 8. The caller's group must include
    // CLevelIncome, as it is read from each building without a check.
    int sum = 0;
    for (const Entity& building : buildings) sum += building.GetValue<CLevelIncome>();
    return sum;
}

// Of the buildings that pass the filter, the one whose Price beats those of all before it. Null without any.
template <Component Price> static const Entity* FindBestPriced(const Group& buildings, auto filter, auto beats) {
    const Entity* best = nullptr;
    BigInt bestCost;
    for (const Entity& building : buildings) {
        // The cast gives null for a price that is not a resource price, and such a building is
        // passed over because it has no cost to compare.
        const auto* price = dynamic_cast<const IResourcePrice*>(building.GetValue<Price>().get());
        // The first building to pass is taken without a comparison, since bestCost means nothing
        // until then. For costs of 50, 30 and 30, std::less keeps the first 30, while
        // std::less_equal moves on to the last.
        if (!price || !filter(building) || (best && !beats(price->Cost(), bestCost))) continue;
        best = &building;
        bestCost = price->Cost();
    }
    return best;
}

// The income levels of all open production buildings together. It leads to the cheapest next level.
struct UpgradeAllBuildingsTaskDefinition : IQuestTaskWithTarget {};
struct UpgradeAllBuildingsTask : QuestTaskOf<UpgradeAllBuildingsTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        // The sum is taken anew on each call, so a building that has just opened brings in its
        // whole level and not only what it gains later.
        Watch(Buildings(), [this] { Observe(SumOfIncomeLevels(Buildings())); });
    }
    Group& Buildings() const { return _game.AllOf<CBuilding, CBuildingProdType, CLevelIncome, COpened>(); }
    // Returns the filter as a lambda, so that the search for the cheapest and the hint apply the
    // same rule. It holds a pointer to the task and must not outlive it.
    auto CanRise() const {
        return [this](const Entity& building) { return CanBuyLevel(_game, _finance, Income, building); };
    }

    GuideActions HandleQuestViewClick() const override {
        // Since std::less_equal lets an equal price win, the last of several equally cheap
        // buildings in the group's order is chosen.
        const Entity* cheapest = FindBestPriced<CBuildingUpgradePrice>(Buildings(), CanRise(), std::less_equal());
        if (!cheapest) return {};
        return GuideToButton(_configs, *cheapest, TutorialObject::BuildingUpgradeIncomeButton);
    }
    std::optional<QuestHint> Hint() const override {
        // The hint needs only one building that can rise, so it does not look for the cheapest.
        return std::ranges::any_of(Buildings(), CanRise()) ? AtPanel : NoHint;
    }

    static std::string FindFault(const Record&, const QuestIsland& island) { return island.FaultOfAllMachines(); }
};

// The same for sectors; it leads there whether the player can pay or not.
struct UpgradeTrapsTaskDefinition : IQuestTaskWithTarget {};
struct UpgradeTrapsTask : QuestTaskOf<UpgradeTrapsTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        Watch(Sectors(), [this] { Observe(SumOfIncomeLevels(Sectors())); });
    }
    Group& Sectors() const { return _game.AllOf<CBuildingSectorType, CLevelIncome, COpened>(); }

    GuideActions HandleQuestViewClick() const override {
        const auto canRise = [](const Entity& it) { return HasNextLevel(Time, it); };
        // With std::less an equal price does not win, so the first of several equally cheap
        // sectors stays chosen. Null means that no sector passed the filter.
        const Entity* cheapest = FindBestPriced<CBuildingTimeUpgradePrice>(Sectors(), canRise, std::less());
        return cheapest ? GuideToButton(_configs, *cheapest, TutorialObject::UpgradeTrapButton) : GuideActions();
    }
    std::optional<QuestHint> Hint() const override { return AtPanel; }

    static std::string FindFault(const Record&, const QuestIsland& island) {
        return island.FaultOfSum(BuildingType::Sector, [](const auto& slot) { return slot.MaxUpgradedIncomeLevel; });
    }
};

// These kinds are registered with DescribeQuest and not as relative ones, in keeping with their
// tasks: none sets a previous value on start, so levels reached before the quest count as well. A
// new kind needs a line here with an id of its own.
void DescribeLevelQuests(TypeRegistry& types) {
    DescribeQuest<UpgradeBuildingTask>(types, "9adee670-b6e5-481d-85b8-355539c555ae");
    DescribeQuest<UpgradeBuildingTimeTask>(types, "a0f4a480-f791-4338-9a41-13ee3e2bfd34");
    DescribeQuest<UpgradeVehicleTask>(types, "c340969a-cafb-4bd3-a210-8bd234abc300");
    DescribeQuest<UpgradeWarehouseCapacityTask>(types, "c91d114d-3bef-4fb2-a51e-e7d3d0758424");
    DescribeQuest<UpgradeAllBuildingsTask>(types, "4bef64e9-cb24-422b-af9b-59fdb6dc1680");
    DescribeQuest<UpgradeTrapsTask>(types, "1791d63e-fb2b-4df5-a742-d729df028cd1");
}

} // namespace Client
