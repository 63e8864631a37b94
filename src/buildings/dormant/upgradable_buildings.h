#pragma once

#include "buildings/upgrades/upgrade_constraints.h"

namespace Client {

using BuildingFilter = std::function<bool(const Entity& building)>;

// Whether CanBuyLevel holds for one of the open buildings that pass the filter: for its main level, or for the time
// level of a production building.
bool CanUpgradeBuildingIncome(GameContext& game, const FinanceProcessor& finance, const BuildingFilter& filter);
bool CanUpgradeBuildingTime(GameContext& game, const FinanceProcessor& finance, const BuildingFilter& filter);

} // namespace Client
