/*
 * Answers from components and slot definitions whether a building may open and whether its next
 * level may be bought. The questions build on each other: HasNextLevel compares the level with its
 * maximum, IsNextLevelOpen adds the gates or, for a sector, an open trap, and CanBuyLevel adds the
 * price and the money. Gates for income and for time share one template, which takes the kind of
 * level and the list of gates.
 */
#include "buildings/upgrades/upgrade_constraints.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/storage_components.h"
#include "economy/finance/finance_processor.h"
#include "game/works/slot_formulas.h"

#include <algorithm>
#include <limits>

namespace Client {

namespace {

// An index outside the list gives a default gate. That matters for an empty list, where the step
// index functions below still answer 0. The gate is returned as a copy, so the default one may be
// a temporary.
template <class Gate> Gate GateAt(const std::vector<Gate>& gates, int index) {
    return index >= 0 && index < std::ssize(gates) ? gates[index] : Gate();
}

// A gate in a slot without a manager stands open.
template <class Gate>
bool IsManagerConstraint(
    GameContext& game, const Entity& building, BuildingUpgradeType type, const std::vector<Gate>& gates) {
    // This test must come before the next one: without gates even a building at its last level is
    // not held back by a manager.
    if (gates.empty()) return false;
    if (!HasNextLevel(type, building)) return true;

    const int level = GetUpgradeLevel(type, building);
    const Gate* gate = FindStep(gates, level);
    const auto& managers = GetBuildingSlotDef(building)->Managers();
    // A gate holds a building only while it stands exactly at the gate's level: with gates at 10
    // and 25, level 10 may have to wait, and level 11 is past it. If the gate asks for 3, a
    // manager at level 2 keeps it closed and one at 3 opens it. The tests for null and for an
    // empty list guard the reads that follow them.
    return gate && gate->Level == level && !managers.empty() &&
           GetManagerLevel(game, *managers.front()) < gate->ConstraintValue;
}

// In the order of the mission's slots. The first sector follows none, and is open from the start.
bool IsSectorBeforeItComplete(GameContext& game, const Entity& sector) {
    // The group need not be sorted, so the loop keeps the highest index below the sector's own:
    // for index 4 among 0, 1, 2 and 5 it settles on 2. The sector with the lowest index finds
    // none, and the answer is false.
    const Entity* before = nullptr;
    for (const Entity& other : game.AllOf<CBuildingSectorType>()) {
        const int index = other.GetValue<CBuildingIndex>();
        if (index < sector.GetValue<CBuildingIndex>() && (!before || index > before->GetValue<CBuildingIndex>()))
            before = &other;
    }
    return before && HasAllItsTraps(*before);
}

} // namespace

bool IsItsTurn(GameContext& game, const Entity& building) {
    if (building.Has<CBuildingSectorType>()) return IsSectorBeforeItComplete(game, building);
    // The owner of each input storage must be open. With an empty list all_of holds at once, so a
    // building that nothing feeds need not wait for another.
    return std::ranges::all_of(building.GetValue<CSourcesInput>(),
        [](const Entity& storage) { return storage.GetValue<COwner>()->Has<COpened>(); });
}

// The order decides where a building has several of these components. Income is also the answer
// where it has none of them.
BuildingUpgradeType GetMainUpgradeType(const Entity& building) {
    if (building.Has<CLevelTransporterUpgrade>()) return BuildingUpgradeType::TransporterUpgrade;
    if (building.Has<CLevelWarehouseCapacity>()) return BuildingUpgradeType::WarehouseCapacity;
    return BuildingUpgradeType::Income;
}

int GetUpgradeLevel(BuildingUpgradeType type, const Entity& building) {
    switch (type) {
    case BuildingUpgradeType::Income: return building.GetValue<CLevelIncome>();
    case BuildingUpgradeType::Time: return building.GetValue<CLevelTime>();
    case BuildingUpgradeType::WarehouseCapacity: return building.GetValue<CLevelWarehouseCapacity>();
    case BuildingUpgradeType::TransporterUpgrade: return building.GetValue<CLevelTransporterUpgrade>();
    }
    return 0;
}

int GetMaxUpgradeLevel(BuildingUpgradeType type, const Entity& building) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    switch (type) {
    case BuildingUpgradeType::Income: return slot.MaxUpgradedIncomeLevel;
    case BuildingUpgradeType::Time: return slot.MaxUpgradedTimeLevel;
    case BuildingUpgradeType::WarehouseCapacity: return GetWarehouseMaxLevel(slot);
    case BuildingUpgradeType::TransporterUpgrade: return std::numeric_limits<int>::max();
    }
    return 0;
}

bool HasNextLevel(BuildingUpgradeType type, const Entity& building) {
    const int level = GetUpgradeLevel(type, building);
    // Level 0 stands for no such level, so real ones start at 1. With a maximum of 10, level 9 has
    // a next one and level 10 has not.
    return level >= 1 && level < GetMaxUpgradeLevel(type, building);
}

bool IsNextLevelOpen(GameContext& game, BuildingUpgradeType type, const Entity& building) {
    if (!HasNextLevel(type, building)) return false;
    // A sector leaves here without a look at the gates: one open trap is enough, whatever the kind
    // of level.
    if (building.Has<CBuildingSectorType>())
        return std::ranges::any_of(building.GetValue<CSectorGPoints>(), &Entity::Has<COpened>);
    return type == BuildingUpgradeType::Time ? !IsManagerConstraintTime(game, building)
                                             : !IsManagerConstraintIncome(game, building);
}

// The result refers into the component. A caller that needs the price beyond a change of that
// component has to copy the pointer, as BuyUpgradeAsync does with its parameter.
const PricePtr& GetUpgradePrice(BuildingUpgradeType type, const Entity& building) {
    return type == BuildingUpgradeType::Time ? building.GetValue<CBuildingTimeUpgradePrice>()
                                             : building.GetValue<CBuildingUpgradePrice>();
}

bool CanBuyLevel(GameContext& game, const FinanceProcessor& finance, BuildingUpgradeType type, const Entity& building) {
    const PricePtr& price = GetUpgradePrice(type, building);
    // The price is null for a closed building, so that test comes before the finances are asked.
    return price && finance.IsEnough(price) && IsNextLevelOpen(game, type, building);
}

int GetIncomeStepIndex(const BuildingDefinition& building, int level) {
    // With gates at 10 and 25, level 30 gives position 1. Level 4 has reached no gate, and the
    // negative result is raised to 0, the gate that it will meet first.
    return std::max(0, FindStepIndex(building.IncomeConstraintSteps, level));
}

int GetIncomeConstraintValue(const BuildingDefinition& building, int stepIndex) {
    return GateAt(building.IncomeConstraintSteps, stepIndex).ConstraintValue;
}

int GetTimeStepIndex(const BuildingDefinition& building, int level) {
    return std::max(0, FindStepIndex(building.TimeConstraintSteps, level));
}

int GetTimeConstraintValue(const BuildingDefinition& building, int stepIndex) {
    return GateAt(building.TimeConstraintSteps, stepIndex).ConstraintValue;
}

bool IsManagerConstraintIncome(GameContext& game, const Entity& building) {
    const auto& gates = GetBuildingSlotDef(building)->Building()->IncomeConstraintSteps;
    return IsManagerConstraint(game, building, BuildingUpgradeType::Income, gates);
}

bool IsManagerConstraintTime(GameContext& game, const Entity& building) {
    const auto& gates = GetBuildingSlotDef(building)->Building()->TimeConstraintSteps;
    return IsManagerConstraint(game, building, BuildingUpgradeType::Time, gates);
}

} // namespace Client
