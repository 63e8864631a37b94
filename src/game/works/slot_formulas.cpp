/*
 * Computes what a slot earns, costs and holds at a given level, from its initial values, its
 * multiplier steps and the global limits. The functions keep no state, but they follow the slot's
 * pointers untested and so need a complete slot. Sectors, machines and warehouses grow by
 * different rules, and several functions choose by building type. MissionWorksCheck uses some of
 * them to test the content.
 */
#include "game/works/slot_formulas.h"

#include "base/text/numbers.h"
#include "economy/finance/prices/resource_prices.h"
#include "framework/helpers/math_extensions.h"
#include "game/world/settings/global_consts_definition.h"

#include <algorithm>
#include <cmath>

namespace Client {

namespace {

// Levels 0 and 1 both give 0, and level 5 gives 4.
float LevelsGained(int level) { return static_cast<float>(std::max(level, 1) - 1); }

// A step that is reached multiplies the value, and all growth that comes after it. Growth ends at the last step.
float GetProductionIncomeValue(const MissionSlotDefinition& slot, int level) {
    // With start 10, growth 2 and steps of 1 at level 1, 3 at level 5 and 2 at level 10, level 7
    // gives: 10 + 2 * 4 = 18, times 3 is 54, then growth 6 for two levels makes 66. Levels 10 and
    // 12 both give 168.
    float value = slot.InitialValue->StartValue;
    float growth = slot.InitialValue->UpgradeFactor;
    int from = 1;
    for (const BuildingStepDefinition& step : slot.Multiplier->Steps) {
        value += growth * static_cast<float>(std::min(step.Level, level) - from);
        if (step.Level <= level) value *= step.Value;
        // Comes after the multiplication, so a step exactly at this level still counts.
        if (step.Level >= level) break;
        growth *= step.Value;
        from = step.Level;
    }
    return value;
}

} // namespace

double GetBuildingUpgradePrice(const MissionSlotDefinition& slot, int level) {
    // Level 1 costs the first price itself: with 100 and a factor of 1.5, level 3 costs 225.
    return slot.InitialValue->FirstUpgradePrice * std::pow(slot.InitialValue->PriceUpgradeMult, level - 1.0);
}

double GetBuildingTimeUpgradePrice(const MissionSlotDefinition& slot, int level) {
    const SlotInitialValuesDefinition& numbers = *slot.InitialValue;
    return numbers.FirstTimeUpgradePrice * std::pow(numbers.TimeUpgradePriceMultiplier, level - 1.0);
}

PricePtr GetOpeningPrice(const MissionSlotDefinition& slot) {
    const PricePtr& price = slot.InitialValue->PriceToOpen;
    if (dynamic_cast<const FreePrice*>(price.get())) return price;
    // Multiplies before the conversion to a whole number, so a fraction in the multiplier counts:
    // 2.5 times 10 is 25.
    if (const auto* plain = dynamic_cast<const GameResourcePrice*>(price.get()))
        return std::make_shared<GameResourceBigPrice>(plain->Id, ToBigInteger(slot.LevelMultiplier * plain->Amount));
    if (const auto* big = dynamic_cast<const GameResourceBigPrice*>(price.get()))
        return std::make_shared<GameResourceBigPrice>(big->Id, big->Amount * ToBigInteger(slot.LevelMultiplier));
    // A missing price or one of another kind; MissionWorksCheck reports it unless the slot is open
    // at the start.
    return nullptr;
}

float GetProdCycleDuration(const MissionSlotDefinition& slot, int timeLevel, const GlobalConstsDefinition& consts) {
    const float start = slot.InitialValue->StartProdTime;
    const float gain = slot.InitialValue->ProdTimeDecrFactor * LevelsGained(timeLevel);
    // Machines lose a fixed time per level: 10 s with a factor of 0.5 is 8 s at level 5.
    if (slot.Building()->Type != BuildingType::Sector) return std::max(start - gain, consts.MinCycleDuration);
    // Sectors gain speed in percent, so the time shrinks ever more slowly: 10 s with a factor of
    // 25 is a gain of 100 at level 5, and so 5 s. The larger of both minimums holds.
    return std::max({start * 100 / (gain + 100), consts.MinCycleSectorDuration, consts.MinCycleDuration});
}

float GetIncomeValue(const MissionSlotDefinition& slot, int incomeLevel) {
    if (slot.Building()->Type != BuildingType::Sector) return GetProductionIncomeValue(slot, incomeLevel);
    // Sectors grow by a power and ignore the multiplier steps: 10 with a factor of 2 is 80 at
    // level 4.
    return slot.InitialValue->StartValue * std::pow(slot.InitialValue->UpgradeFactor, LevelsGained(incomeLevel));
}

float GetVehicleSpeed(const MissionSlotDefinition& slot, int level) {
    return slot.InitialValue->StartValue + slot.InitialValue->UpgradeFactor * LevelsGained(level);
}

int GetVehicleCapacity(const MissionSlotDefinition& slot, int level) {
    const BuildingStepDefinition* step = FindStep(slot.Multiplier->Steps, level);
    // Without a step for the level a vehicle still carries 1.
    return step ? ToInt(step->Value) : 1;
}

int GetWarehouseCapacity(const MissionSlotDefinition& slot, int level) {
    const double start = ToInt(slot.InitialValue->StartValue), growth = ToInt(slot.InitialValue->UpgradeFactor);
    // StorageMaxCapacity caps the whole warehouse here, not a single bay: 50 plus 10 per level is
    // 80 at level 4, but 70 if that is the cap.
    return std::max(0, std::min(ToInt(start + growth * LevelsGained(level)), slot.Params->StorageMaxCapacity));
}

int GetWarehouseMaxLevel(const MissionSlotDefinition& slot) {
    const SlotInitialValuesDefinition& numbers = *slot.InitialValue;
    if (slot.Building()->Type != BuildingType::Warehouse || numbers.UpgradeFactor <= 0) return 1;
    // The number of upgrades until the cap is reached; the guard above keeps the divisor positive.
    // From 50 to 100 by 10 takes 5, so level 6 is full. Steps that end at level 4 bring that down
    // to 4.
    const float growth =
        (static_cast<float>(slot.Params->StorageMaxCapacity) - numbers.StartValue) / numbers.UpgradeFactor;
    const int fullAt = std::max(1, ToInt(1.0 + growth));
    const auto& steps = slot.Multiplier->Steps;
    return steps.empty() ? fullAt : std::min(fullAt, steps.back().Level);
}

std::vector<int> GetStoragesCapacity(const MissionSlotDefinition& slot, int level) {
    const int count = std::max(0, slot.Params->StorageCount);
    std::vector<int> rooms(count, slot.Params->StorageMaxCapacity);
    if (slot.Building()->Type != BuildingType::Warehouse) return rooms;

    int left = GetWarehouseCapacity(slot, level);
    // Fills the bays from the front, each up to an equal share of the cap. With 3 bays, a cap of
    // 100 and a capacity of 80 they get 33, 33 and 14. Without bays the loop does not run, so
    // count is never 0 in the division.
    for (int& room : rooms) {
        room = std::min(left, room / count);
        left -= room;
    }
    return rooms;
}

int GetHighestManagerGate(const MissionSlotDefinition& slot) {
    // Stays 0 if the building has no gates.
    int level = 0;
    for (const auto& gate : slot.Building()->IncomeConstraintSteps) level = std::max(level, gate.ConstraintValue);
    for (const auto& gate : slot.Building()->TimeConstraintSteps) level = std::max(level, gate.ConstraintValue);
    return level;
}

} // namespace Client
