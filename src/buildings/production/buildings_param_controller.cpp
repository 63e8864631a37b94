/*
 * Turns the definition, levels and bonuses of a building into the components that others read. The
 * cycle has to be reckoned before the income, which divides by the duration written there.
 * Storages get their room afterwards, while a trade building only has the ship's hold updated. The
 * income for time away is built from the stored income of each open production building, so it is
 * as fresh as the last update.
 */
#include "buildings/production/buildings_param_controller.h"

#include "base/text/numbers.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/cycle_timers.h"
#include "data/definitions/db_context.h"
#include "framework/helpers/math_extensions.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

namespace {

constexpr double LeastIncomePerSec = 5; // for those who are away

// The level belongs to the carrier, so all its vehicles get the same speed and load.
void UpdateVehicles(const Entity& carrier) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(carrier);
    const int level = carrier.GetValue<CLevelTransporterUpgrade>();
    for (Entity& vehicle : carrier.GetValue<CChildTransporters>()) {
        vehicle.Set<CMovableSpeed>(GetVehicleSpeed(slot, level));
        vehicle.Set<CWeightCapacity>(GetVehicleCapacity(slot, level));
    }
}

// Traps that were filling at the end of a bonus keep its pace until they are full.
void FitTimersToBonus(Entity& building) {
    // A bonus has begun only when its share of the duration is there as well. Until then the mark
    // stays on the building, and a later update fits the timers.
    const bool hasBegun = building.Has<CUpdateTimerAfterAddBonus>() && building.Has<CProductionDurationDecrease>();
    if (hasBegun || building.Has<CUpdateTimerAfterRemoveBonus>()) FitCycleTimer(building);
    if (hasBegun) {
        FitTrapTimers(building);
        building.Remove<CUpdateTimerAfterAddBonus>();
    }
    // Unlike the mark for a new bonus, this one goes at every update, for the cycle timer has been
    // fitted by now.
    building.Remove<CUpdateTimerAfterRemoveBonus>();
}

// A machine's pallet may come out of an older save with more than it has room for now. It keeps as much room, or the
// machine would stand until the next one has worked that off.
void SetStoragesCapacity(const Entity& building) {
    const std::vector<int> rooms =
        GetStoragesCapacity(*GetBuildingSlotDef(building), building.GetValue<CLevelWarehouseCapacity>(1));
    std::size_t position = 0;
    for (Entity& storage : building.GetValue<CChildStorages>()) {
        // Rooms are matched to storages by their order. Storages beyond the end of the list get no
        // room: with two rooms and three storages, the third has 0.
        const int room = position < rooms.size() ? rooms[position++] : 0;
        const bool isPallet = building.Has<CBuildingProdType>();
        // With room for 40 and 55 stored, a pallet gets 55. Once 30 are left, the next update
        // brings it back to 40.
        storage.Set<CWeightCapacity>(
            isPallet ? std::max(room, CalcTotalWeight(storage.GetValue<CStoredResources>())) : room);
    }
}

// The ship has room for exactly the order that is being loaded: what is aboard, on its way, and still to be fetched.
void UpdateHold(const Entity* carrier) {
    // Follows the first gantry to its first output. If any link is missing there is no hold to
    // update.
    const Entity* gantry = carrier ? carrier->GetValue<CChildTransporters>().First() : nullptr;
    Entity* hold = gantry ? gantry->GetValue<CSourcesOutput>().First() : nullptr;
    if (!hold) return;
    // With 10 aboard, 5 on the gantry and 20 still ordered, the room is 35. Goods that pass from
    // one of these to the next leave the sum as it was.
    hold->Set<CWeightCapacity>(CalcTotalWeight(hold->GetValue<CStoredResources>()) +
                               CalcTotalWeight(gantry->GetValue<CStoredResources>()) +
                               CalcTotalWeight(gantry->GetValue<COrderList>()));
}

} // namespace

BuildingsParamController::BuildingsParamController(GameContext& game, const IDbContext& configs)
    : _game(game),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _openedProduction(game.AllOf<CBuilding, CBuildingProdType, COpened>()),
      _gantries(game.AllOf<CBuildingTradeSourceTransport>()) {}

void BuildingsParamController::UpdateParameters(Entity& building) {
    switch (GetBuildingSlotDef(building)->Building()->Type) {
    case BuildingType::Production:
    case BuildingType::Sector:
        UpdateCycle(building);
        UpdateIncome(building);
        break;
    case BuildingType::Transport:
    case BuildingType::Conveyor: UpdateVehicles(building); break;
    case BuildingType::Warehouse: break;
    // Leaves at once, so the storages of a trade building do not go through SetStoragesCapacity.
    // The hold is found by way of the carrier of the gantry, not from this building.
    case BuildingType::Trade: return UpdateHold(_gantries.First());
    }
    SetStoragesCapacity(building);
}

void BuildingsParamController::UpdateCycle(Entity& building) {
    const float seconds = GetProdCycleDuration(*GetBuildingSlotDef(building), building.GetValue<CLevelTime>(), _consts);
    // Both durations are kept: the income is reckoned from the unscaled one, and
    // GetIncomePerSecond compares the two.
    building.Set<CCycleProdDurationUnscaled>(seconds);
    // The limit applies after the bonus. If the least duration were 1, a bonus of 0.5 would turn
    // 10 seconds into 5, but 1.5 seconds into 1 and not 0.75.
    building.Set<CCycleProdDurationScaled>(
        std::max(building.GetValue<CProductionDurationDecrease>(1) * seconds, _consts.MinCycleDuration));
    // Comes last, when both new durations are in place.
    FitTimersToBonus(building);
}

// A faster machine earns the same coins a cycle, sooner. The cycle's pay is reckoned first: by way of the income a
// second, a time level would turn 9 coins into 8.9999, and those into 8.
void BuildingsParamController::UpdateIncome(Entity& building) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    const bool isSector = slot.Building()->Type == BuildingType::Sector;
    // For a sector neither the managers nor the booster count here.
    const float staff = isSector ? 1 : building.GetValue<CManagerMultiplier>(1) * _game.GetValue<CBoosterMultiplier>(1);
    const float bonuses = (_game.Has<CDoubleIncomePurchased>() ? 2.f : 1.f) * GetProductionBonusMultiplier(_game) *
                          building.GetValue<CProductionIncrease>(1);

    const float value = staff * GetIncomeValue(slot, building.GetValue<CLevelIncome>());
    // The pay uses the duration at the start, not the present one, so time levels do not change
    // it. With a level multiplier of 1, a value of 3 and 3 seconds at the start, a cycle pays 9;
    // once it takes 2 seconds, that is 4.5 a second.
    const double perCycle = slot.LevelMultiplier * value * slot.InitialValue->StartProdTime;
    const float seconds = building.GetValue<CCycleProdDurationUnscaled>();
    const double perSecond = seconds > 0 ? perCycle / seconds : 0;
    // Taken before the bonuses are multiplied in, but managers and booster are already part of it.
    // A sector does not get this component.
    if (!isSector) building.Set<CIncomePerSecIgnoreAllBonuses>(perSecond);
    building.Set<CIncomePerSec>(perSecond * bonuses);
    building.Set<CIncomePerIteration>(ToBigInteger(perCycle * bonuses));
}

std::int64_t BuildingsParamController::CalcBuildingMultiplier(const Entity& building) const {
    double product = 1;
    for (const ManagerDefinition* manager : GetBuildingSlotDef(building)->Managers()) {
        // A level beyond the manager's last one counts as the last. Those at level 0 are left out,
        // for they would have no level to look up.
        const int level = std::min(GetManagerLevel(_game, *manager), manager->MaxLevel());
        if (level >= 1) product *= static_cast<double>(manager->GetLevel(level, true)->Multiplier);
    }
    // Multipliers of 2 and 3 give 6; with nobody hired the product stays 1.
    return ToInt64(product);
}

double BuildingsParamController::CalcLvlStartupManagerPrice(const Entity& building) const {
    if (!building.Has<CManagerMultiplier>()) {
        throw Error(Text::Format("Missing manager multiplier for building: #{0}", building.GetValue<CBuildingIndex>()));
    }
    // The price grows with the managers: a level multiplier of 1, a start price of 100 and a
    // manager multiplier of 6 make 600.
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    return slot.LevelMultiplier * slot.Params->StartPriceAutoManager * building.GetValue<CManagerMultiplier>();
}

TimeRewindInfo BuildingsParamController::CalculateTimeRewindIncome(float totalSec, bool detailed) const {
    const double paidSeconds = totalSec * ShareOfIncomeWhileAway;
    TimeRewindInfo info;
    for (Entity& building : _openedProduction) {
        // Each building's coins are made whole before they are added, so the detailed amounts add
        // up to the sum of this loop.
        const BigInt coins = ToBigInteger(paidSeconds * building.GetValue<CIncomePerSec>());
        info.SoftIncome += coins;
        if (detailed) info.AccumulatedIncome.Set(building, coins);
    }
    // After 1000 seconds away 250 are paid, so the least is 1250 coins. When this applies, the
    // total is more than the detailed amounts together.
    info.SoftIncome = std::max(info.SoftIncome, ToBigInteger(paidSeconds * LeastIncomePerSec));
    return info;
}

double GetIncomePerSecond(const Entity& building) {
    const double seconds = building.GetValue<CCycleProdDurationScaled>();
    const double unscaled = building.GetValue<CCycleProdDurationUnscaled>();
    // CIncomePerSec goes by the unscaled cycle. At 4 a second, with a cycle cut from 10 seconds to
    // 5, the result is 8. A building without a duration yields 0 instead of a division by zero.
    return seconds > 0 ? building.GetValue<CIncomePerSec>() * unscaled / seconds : 0;
}

float GetProductionBonusMultiplier(const GameContext& game) {
    const ProductionBonusDefinition* step = game.GetValue<CProductionBonus>();
    // No running step means a factor of 1, which leaves the income as it is.
    return step ? step->Multiplier : 1;
}

} // namespace Client
