/*
 * Spends the player's money on buildings, their children and their levels, and writes the outcome
 * into components. A purchase checks its conditions first, then hands over to a coroutine that
 * awaits the payment and touches the entity only if it still exists. Opening swaps the price for
 * COpened. Levels, bought or given, go through AddUpgrades, which also renews the price of the
 * next one.
 */
#include "buildings/upgrades/building_upgrade_processor.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/entities/flag_hold.h"
#include "game/works/slot_formulas.h"

namespace Client {

namespace {

// COpening marks an entity whose payment is still running, so it is no more for sale than an open
// one.
bool IsForSale(const Entity& entity) { return !entity.Has<COpened>() && !entity.Has<COpening>(); }

// A carrier has the vehicles of all islands as its children, and each island lets it have the first few.
bool IsBeyondIslandsLimit(const Entity& vehicle, const Entity& carrier) {
    // For a carrier the slot's income maximum serves as its number of vehicles: with 3, indexes 0
    // to 2 pass and 3 is beyond it.
    return vehicle.GetValue<CChildIndex>() >= GetBuildingSlotDef(carrier)->MaxUpgradedIncomeLevel;
}

void SetUpgradeLevel(BuildingUpgradeType type, Entity& building, int level) {
    switch (type) {
    case BuildingUpgradeType::Income: return building.Set<CLevelIncome>(level);
    case BuildingUpgradeType::Time: return building.Set<CLevelTime>(level);
    case BuildingUpgradeType::WarehouseCapacity: return building.Set<CLevelWarehouseCapacity>(level);
    case BuildingUpgradeType::TransporterUpgrade: return building.Set<CLevelTransporterUpgrade>(level);
    }
}

} // namespace

Entity* GetChildToBuy(ChildType childType, const Entity& building) {
    const EntityList& children = childType == ChildType::Transporter ? building.GetValue<CChildTransporters>()
                                                                     : building.GetValue<CSectorGPoints>();
    Entity* cheapest = nullptr;
    for (Entity& child : children) {
        // A child without a price is passed over here, before the comparison below reads its cost.
        if (!child.Has<CPurchasePrice>() || !IsForSale(child)) continue;
        if (childType == ChildType::Transporter && IsBeyondIslandsLimit(child, building)) continue;
        if (!cheapest || CostOf(child.GetValue<CPurchasePrice>()) < CostOf(cheapest->GetValue<CPurchasePrice>()))
            cheapest = &child;
    }
    return cheapest;
}

void BuildingUpgradeProcessor::OpenBuilding(Entity& building) {
    if (IsForSale(building) && IsItsTurn(_game, building)) OpenAsync(building).Forget();
}

void BuildingUpgradeProcessor::PurchaseCheapestChild(ChildType childType, Entity& building) {
    const DbEntityId& slotId = GetBuildingSlotDef(building)->Params->Id;
    Entity* child = GetChildToBuy(childType, building);
    if (!child) return Log::Error("There is no child to buy for slot {0}", slotId);
    if (const PricePtr& price = child->GetValue<CPurchasePrice>(); !price || !_finance.IsEnough(price))
        return Log::Error("No price or not enough money to buy child for {0}", slotId);
    OpenAsync(child).Forget();
}

Task<> BuildingUpgradeProcessor::OpenAsync(EntityWeakRef closed) {
    // This local lives in the coroutine's frame across the co_await, so the entity counts as
    // opening for the whole payment and IsForSale turns a second purchase away.
    const FlagHold<COpening> paying(closed);
    co_await _finance.ProcessAsync(closed->GetValue<CPurchasePrice>());
    // The entity may be gone once the payment is through, so the weak reference is tested again
    // before it is used.
    if (!closed) co_return;

    closed->Remove<CPurchasePrice>();
    closed->Remove<CProdBuildingAvailableForPurchase>();
    // COpened moves a building out of the group that gets opening prices and, if it has levels,
    // into the one that gets upgrade prices. CFirstOpened goes to buildings, not to their
    // children, and lasts until the cleanup system removes it.
    closed->Add<COpened>();
    if (closed->Has<CBuilding>()) closed->Add<CFirstOpened>();
}

void BuildingUpgradeProcessor::BuyUpgrade(BuildingUpgradeType type, Entity& building) {
    const PricePtr& price = GetUpgradePrice(type, building);
    if (price && IsNextLevelOpen(_game, type, building)) BuyUpgradeAsync(type, building, price).Forget();
}

// The price is taken by value, because the coroutine may outlive the call, and the component that
// held the price can be set anew in the meantime.
Task<> BuildingUpgradeProcessor::BuyUpgradeAsync(BuildingUpgradeType type, EntityWeakRef building, PricePtr price) {
    co_await _finance.ProcessAsync(price);
    if (building) AddUpgrades(type, *building, 1);
}

// A building without this kind of level reads as level 0, which HasNextLevel refuses, so a gift
// cannot start a kind of level that the building lacks.
void BuildingUpgradeProcessor::AddUpgrades(BuildingUpgradeType type, Entity& building, int additionalUpgrades) {
    // Setting a level anew would count as an upgrade, and raise wind.
    if (additionalUpgrades < 1 || !HasNextLevel(type, building)) return;

    const int level = GetUpgradeLevel(type, building);
    // Comparing with the levels that are left, instead of capping the sum, avoids an overflow
    // where the maximum is the largest int. At level 8 of 10 a gift of 5 adds min(5, 2) = 2.
    SetUpgradeLevel(type, building, level + std::min(additionalUpgrades, GetMaxUpgradeLevel(type, building) - level));
    // A closed building gets no upgrade price yet; BuildingUpgradePriceUpdateSystem writes it on
    // opening, from the level reached by then.
    if (building.Has<COpened>()) UpdateUpgradePrice(type, building); // the next one may be bought in this very frame
}

// Income, capacity and transporter levels share one price component, while time has its own, so a
// building can offer both. A price is written at the last level too; there IsNextLevelOpen is what
// stops a purchase.
void BuildingUpgradeProcessor::UpdateUpgradePrice(BuildingUpgradeType type, Entity& building) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    const int level = GetUpgradeLevel(type, building);
    if (type == BuildingUpgradeType::Time)
        building.Set<CBuildingTimeUpgradePrice>(GameResourcePrice::Soft(GetBuildingTimeUpgradePrice(slot, level)));
    else
        building.Set<CBuildingUpgradePrice>(GameResourcePrice::Soft(GetBuildingUpgradePrice(slot, level)));
}

int BuildingUpgradeProcessor::GetAvailableUpgradeCount(const Entity& warehouse) const {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(warehouse);
    const int lastLevel = GetMaxUpgradeLevel(BuildingUpgradeType::WarehouseCapacity, warehouse);
    int count = 0;
    double total = 0;
    for (int level = warehouse.GetValue<CLevelWarehouseCapacity>(); level < lastLevel; ++level) {
        // The running total is tested, not the single price. With 50 coins and prices of 10, 20
        // and 40, the totals 10 and 30 pass, 70 ends the loop, and the count is 2.
        total += GetBuildingUpgradePrice(slot, level);
        if (!_finance.IsEnough(GameResourcePrice::Soft(total))) break;
        ++count;
    }
    return count;
}

} // namespace Client
