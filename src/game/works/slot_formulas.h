#pragma once

#include "game/works/mission_slot_definition.h"

// What the numbers of a slot come to at a level, before managers and bonuses. Levels count from 1.
namespace Client {

struct GlobalConstsDefinition;

// Prices. Those of levels are coins, for the step from `level` to the next; income, room and vehicles share one.
double GetBuildingUpgradePrice(const MissionSlotDefinition& slot, int level);
double GetBuildingTimeUpgradePrice(const MissionSlotDefinition& slot, int level);
PricePtr GetOpeningPrice(const MissionSlotDefinition& slot); // null unless it is free or an amount of a resource

// Production buildings and sectors: the seconds of a cycle, and the coins a second at the first time level, before the
// mission's multiplier.
float GetProdCycleDuration(const MissionSlotDefinition& slot, int timeLevel, const GlobalConstsDefinition& consts);
float GetIncomeValue(const MissionSlotDefinition& slot, int incomeLevel);

// One vehicle of a carrier
float GetVehicleSpeed(const MissionSlotDefinition& slot, int level);
int GetVehicleCapacity(const MissionSlotDefinition& slot, int level); // 1 where no step says it

// Room, as weight. The warehouse fills its storages one after the other; its last level is that of the last multiplier
// step, so that an island may end below the full size. The storages of all others have the same room at every level.
int GetWarehouseCapacity(const MissionSlotDefinition& slot, int level);
int GetWarehouseMaxLevel(const MissionSlotDefinition& slot);
std::vector<int> GetStoragesCapacity(const MissionSlotDefinition& slot, int level);

// The highest level of its first manager that a gate of the slot's building asks for; 0 without gates.
int GetHighestManagerGate(const MissionSlotDefinition& slot);

} // namespace Client
