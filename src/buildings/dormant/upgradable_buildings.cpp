/*
 * Looks through the open buildings that have a price for the upgrade and stops at the first that
 * passes both the filter and CanBuyLevel; with none, the answer is false.
 */
#include "buildings/dormant/upgradable_buildings.h"

namespace Client {

bool CanUpgradeBuildingIncome(GameContext& game, const FinanceProcessor& finance, const BuildingFilter& filter) {
    for (const Entity& building : game.AllOf<CBuilding, COpened, CBuildingUpgradePrice>()) {
        // The filter goes first, which spares the CanBuyLevel call for buildings the caller does
        // not want.
        if (filter(building) && CanBuyLevel(game, finance, GetMainUpgradeType(building), building)) return true;
    }
    return false;
}

bool CanUpgradeBuildingTime(GameContext& game, const FinanceProcessor& finance, const BuildingFilter& filter) {
    for (const Entity& building : game.AllOf<CBuilding, CBuildingProdType, COpened, CBuildingTimeUpgradePrice>()) {
        if (filter(building) && CanBuyLevel(game, finance, BuildingUpgradeType::Time, building)) return true;
    }
    return false;
}

} // namespace Client
