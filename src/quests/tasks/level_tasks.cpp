/*
 * Feeds quests with building levels and leads the player to the button that raises them. Each
 * OnStart hands a level, or a sum of levels, to Observe in the base class, which counts the rises
 * and completes the quest. A click weighs the state of that moment, so its answer can change
 * between clicks, and an empty list means that there is nowhere to lead. FindFault needs no
 * running task: it puts the definition's demand to the QuestIsland.
 */
#include "quests/tasks/level_tasks.h"

#include "base/log.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/works/slot_formulas.h"
#include "quests/tasks/quest_island.h"
#include "quests/tasks/works_guides.h"

#include <functional>

namespace Client {

using enum BuildingUpgradeType;

namespace {

// Reads CLevelIncome without asking whether it is there, so the group has to require that
// component, as those of both callers do. An empty group gives 0.
int SumOfIncomeLevels(const Group& buildings) {
    int sum = 0;
    for (const Entity& building : buildings) sum += building.GetValue<CLevelIncome>();
    return sum;
}

int MostIncomeLevels(const MissionSlotDefinition& slot) { return slot.MaxUpgradedIncomeLevel; }

// Of the buildings that pass the filter, the one whose Price beats those of all before it. Null without any.
template <Component Price> const Entity* FindBestPriced(const Group& buildings, auto filter, auto beats) {
    const Entity* best = nullptr;
    BigInt bestCost;
    for (const Entity& building : buildings) {
        const auto* price = dynamic_cast<const IResourcePrice*>(building.GetValue<Price>().get());
        // bestCost means nothing until a first building is found, hence the test of best before
        // the comparison. With costs 30, 20, 20 std::less keeps the second building, while
        // std::less_equal moves on to the third.
        if (!price || !filter(building) || (best && !beats(price->Cost(), bestCost))) continue;
        best = &building;
        bestCost = price->Cost();
    }
    return best;
}

} // namespace

// One slot

void UpgradeBuildingTask::OnStart() {
    Watch(_game.AllOf<CBuilding, CLevelIncome, COpened>(), [this] {
        // The look also runs at the start and for changes of other buildings, when this slot may
        // still be closed. Its level then stays uncounted until it opens and so joins the group.
        if (Slot().Has<COpened>()) Observe(Slot().GetValue<CLevelIncome>());
    });
}

GuideActions UpgradeBuildingTask::HandleQuestViewClick() const {
    // A closed slot skips the question of price, because GuideToButton then leads to the plot
    // where it has to be built first.
    if (Slot().Has<COpened>() && !CanBuyLevel(_game, _finance, Income, Slot())) return {};
    return GuideToButton(_configs, Slot(), TutorialObject::BuildingUpgradeIncomeButton);
}

std::string UpgradeBuildingTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfMachine(task.Id, &MissionSlotDefinition::MaxUpgradedIncomeLevel);
}

void UpgradeBuildingTimeTask::OnStart() {
    // The first look reads the slot without asking for COpened. After that only open buildings are
    // in the group and bring further looks.
    Watch(_game.AllOf<CBuilding, CLevelTime, COpened>(), [this] { Observe(Slot().GetValue<CLevelTime>()); });
}

GuideActions UpgradeBuildingTimeTask::HandleQuestViewClick() const {
    if (Slot().Has<COpened>() && !CanBuyLevel(_game, _finance, Time, Slot())) return {};
    return GuideToButton(_configs, Slot(), TutorialObject::BuildingUpgradeTimeButton);
}

std::string UpgradeBuildingTimeTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfMachine(task.Id, &MissionSlotDefinition::MaxUpgradedTimeLevel);
}

void UpgradeVehicleTask::OnStart() {
    Watch(_game.AllOf<CBuilding, CLevelTransporterUpgrade, COpened>(), [this] {
        if (Slot().Has<COpened>()) Observe(Slot().GetValue<CLevelTransporterUpgrade>());
    });
}

GuideActions UpgradeVehicleTask::HandleQuestViewClick() const {
    if (Slot().Has<COpened>() && !CanBuyLevel(_game, _finance, TransporterUpgrade, Slot())) return {};
    // This button belongs to a vehicle, so the way goes to the carrier's first transporter and not
    // to the window of the slot.
    return GuideToVehicleButton(_configs, Slot(), TutorialObject::UpgradeTransporterButton);
}

std::string UpgradeVehicleTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfCarrier(task.Id);
}

// The warehouse

Group& UpgradeWarehouseCapacityTask::Warehouses() const {
    // COpened is not required here, so a closed warehouse is found too and the callers must allow
    // for it.
    return _game.AllOf<CBuilding, CLevelWarehouseCapacity, CBuildingWarehouseType>();
}

const Entity* UpgradeWarehouseCapacityTask::FindWarehouse() const {
    if (Warehouses().IsEmpty()) Log::Error("There is no Warehouse");
    return Warehouses().First();
}

void UpgradeWarehouseCapacityTask::OnStart() {
    // Captured by value below, since the subscription outlives this call and its local variables.
    const auto look = [this](const Entity& warehouse) { Observe(warehouse.GetValue<CLevelWarehouseCapacity>()); };
    Keep(Warehouses().OnEntityAdded.Subscribe([look](Entity& warehouse, AnyComponent) { look(warehouse); }));
    // The first look is taken by hand instead of through Watch, as it must pass over a warehouse
    // that is missing or not yet open.
    if (const Entity* warehouse = FindWarehouse(); warehouse && warehouse->Has<COpened>()) look(*warehouse);
}

GuideActions UpgradeWarehouseCapacityTask::HandleQuestViewClick() const {
    const Entity* warehouse = FindWarehouse();
    // Closed warehouses get no exception, unlike the slots above: without a level to buy the click
    // leads nowhere.
    if (!warehouse || !CanBuyLevel(_game, _finance, WarehouseCapacity, *warehouse)) return {};
    return GuideToButton(_configs, *warehouse, TutorialObject::UpgradeWarehouseButton);
}

std::string UpgradeWarehouseCapacityTask::FindFault(const DefinitionType&, const QuestIsland& island) {
    return island.FaultOfSum(BuildingType::Warehouse, GetWarehouseMaxLevel);
}

// Sums. What stands at a gate or at its last level soon has the lowest price, and is no place to lead to.

Group& UpgradeAllBuildingsTask::Buildings() const {
    return _game.AllOf<CBuilding, CBuildingProdType, CLevelIncome, COpened>();
}

void UpgradeAllBuildingsTask::OnStart() {
    // The sum is taken afresh at each look, so it does not matter which building changed. Open
    // buildings at levels 12 and 5 give 17, and opening a third at level 1 makes it 18.
    Watch(Buildings(), [this] { Observe(SumOfIncomeLevels(Buildings())); });
}

GuideActions UpgradeAllBuildingsTask::HandleQuestViewClick() const {
    const auto canRise = [this](const Entity& it) { return CanBuyLevel(_game, _finance, Income, it); };
    // Among equal prices the last building in the group wins. If none can rise, the result is null
    // and the click gives an empty list.
    const Entity* cheapest = FindBestPriced<CBuildingUpgradePrice>(Buildings(), canRise, std::less_equal());
    return cheapest ? GuideToButton(_configs, *cheapest, TutorialObject::BuildingUpgradeIncomeButton) : GuideActions();
}

std::string UpgradeAllBuildingsTask::FindFault(const DefinitionType&, const QuestIsland& island) {
    return island.FaultOfSum(BuildingType::Production, MostIncomeLevels);
}

Group& UpgradeTrapsTask::Sectors() const { return _game.AllOf<CBuildingSectorType, CLevelIncome, COpened>(); }

void UpgradeTrapsTask::OnStart() {
    Watch(Sectors(), [this] { Observe(SumOfIncomeLevels(Sectors())); });
}

GuideActions UpgradeTrapsTask::HandleQuestViewClick() const {
    const auto canRise = [](const Entity& it) { return HasNextLevel(Time, it); };
    // Here the first of several equal prices stays, and sectors without a next level have been
    // filtered out before prices are compared.
    const Entity* cheapest = FindBestPriced<CBuildingTimeUpgradePrice>(Sectors(), canRise, std::less());
    return cheapest ? GuideToButton(_configs, *cheapest, TutorialObject::UpgradeTrapButton) : GuideActions();
}

std::string UpgradeTrapsTask::FindFault(const DefinitionType&, const QuestIsland& island) {
    return island.FaultOfSum(BuildingType::Sector, MostIncomeLevels);
}

} // namespace Client
