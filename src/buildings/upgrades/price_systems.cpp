/*
 * Writes prices into components as buildings enter two groups. Closed buildings get the price of
 * opening, and open ones with some kind of level get the prices of their next levels. Initialize
 * covers the buildings that are in a group already, and the subscriptions those that enter later.
 * After that AddUpgrades renews the price itself, since a new level does not bring a building into
 * the group again.
 */
#include "buildings/upgrades/price_systems.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "game/works/slot_formulas.h"

namespace Client {

namespace {

void UpdatePurchasePrice(Entity& building) {
    // An open building must not get back the price that OpenAsync removed.
    if (building.Has<COpened>()) return;
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    if (const PricePtr price = GetOpeningPrice(slot)) return building.Set<CPurchasePrice>(price);

    // Without an opening price no CPurchasePrice is set. The log names the type of the listed
    // price, or says that the slot has none.
    const IPrice* listed = slot.InitialValue->PriceToOpen.get();
    Log::Error("{0} is not supported!", listed ? TypeName(typeid(*listed)) : "A slot without a price");
}

} // namespace

BuildingUpgradePriceUpdateSystem::BuildingUpgradePriceUpdateSystem(
    GameContext& game, BuildingUpgradeProcessor& upgrades)
    : _upgrades(upgrades),
      _opened(game.GetGroup(Matcher()
              .AllOf<CBuilding, COpened>()
              .AnyOf<CLevelIncome, CLevelTime, CLevelWarehouseCapacity, CLevelTransporterUpgrade>())) {}

void BuildingUpgradePriceUpdateSystem::Subscribe() {
    OnAdded(_opened, [this](Entity& building) { UpdatePrices(building); });
}

void BuildingUpgradePriceUpdateSystem::Initialize() {
    for (Entity& building : _opened) UpdatePrices(building);
}

void BuildingUpgradePriceUpdateSystem::UpdatePrices(Entity& building) {
    _upgrades.UpdateUpgradePrice(GetMainUpgradeType(building), building);
    // Time levels come beside the main kind, so such a building carries two prices.
    if (building.Has<CLevelTime>()) _upgrades.UpdateUpgradePrice(BuildingUpgradeType::Time, building);
}

BuildingPurchasePriceUpdateSystem::BuildingPurchasePriceUpdateSystem(GameContext& game)
    : _closed(game.GetGroup(Matcher().AllOf<CBuilding>().NoneOf<COpened>())) {}

void BuildingPurchasePriceUpdateSystem::Subscribe() { OnAdded(_closed, UpdatePurchasePrice); }

void BuildingPurchasePriceUpdateSystem::Initialize() {
    for (Entity& building : _closed) UpdatePurchasePrice(building);
}

} // namespace Client
