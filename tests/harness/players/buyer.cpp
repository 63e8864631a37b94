/*
 * Lists what the mission sells, with a price and an action for each entry, and carries purchases,
 * hirings and orders out through the game's services. Buildings that are still closed yield an
 * opening, open ones yield levels and a child. The list is sorted by price, and the cheapest
 * purchase relies on that. Entries hold pointers and references to live entities and to the buyer,
 * so they are to be used while both still exist.
 */
#include "harness/players/buyer.h"

#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/children.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/scene/scenes.h"
#include "game/missions/mission_change_controller.h"
#include "harness/real_game.h"
#include "harness/shortcuts/no_window.h"
#include "orders/logic/order_queries.h"

#include <algorithm>

using namespace Client;

namespace {

// Cards and cogs; none at the last level.
std::vector<PricePtr> PricesOfNextLevel(const Entity& manager) {
    const ManagerDefinition& definition = *GetManagerDef(manager);
    // A manager at level 3 is asked for level 4. No definition for that means the last level is
    // reached, and the empty list says so to the callers.
    const ManagerLevelDefinition* next = definition.GetLevel(manager.GetValue<CManagerLevel>() + 1, false);
    if (!next) return {};
    return {std::make_shared<ManagersCardPrice>(definition.Id, next->RequiredCards), next->Price};
}

} // namespace

void StartForBuyer(RealGame& game, int island) {
    // Static, so that they live on after this function returns and while the game runs.
    static NoWindow<RewardNotice> rewards;
    static NoWindow<ChestOpenNotice> chests;
    static NoWindow<ManagerNotice> managers;
    // Replaced before the start, so that the game's first notices already find them.
    game.Replace<INoticeProcessor>(rewards);
    game.Replace<INoticeProcessor>(chests);
    game.Replace<INoticeProcessor>(managers);
    game.Start();
    if (island > 1)
        game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(std::to_string(island))));
}

// The services are dereferenced at once, so a mission has to be loaded before a buyer is made.
Buyer::Buyer() : _mission(*Engine::Scenes::Services()), _game(_mission.Get<GameContext>()) {}

// Buying

bool Buyer::Purchase::RaisesIncome() const {
    return Building->Has<CBuildingProdType>() || Building->Has<CBuildingSectorType>();
}

// An opening for 1000 feels like a level for 250, so whoever goes by this price saves for it
// sooner.
BigInt Buyer::Purchase::FeltPrice() const { return What == "opening" ? Coins / 4 : Coins; }

std::vector<Buyer::Purchase> Buyer::OnSale() const {
    std::vector<Purchase> purchases;
    for (Entity& building : _game.AllOf<CBuilding>()) {
        if (building.Has<COpened>()) {
            AddLevels(purchases, building);
            AddChildren(purchases, building);
        } else {
            AddOpening(purchases, building);
        }
    }
    // Equal prices are ordered by the building's index and then by name, so the result does not
    // hang on the order in which entities are listed.
    std::ranges::sort(purchases, {},
        [](const Purchase& it) { return std::tie(it.Coins, it.Building->GetValue<CBuildingIndex>(), it.What); });
    return purchases;
}

void Buyer::AddOpening(std::vector<Purchase>& purchases, Entity& building) const {
    // A building whose turn has not come is left out, however many coins there are.
    if (!IsItsTurn(_game, building)) return;
    purchases.push_back({&building, "opening", CostOf(building.GetValue<CPurchasePrice>()),
        [this, &building] { _mission.Get<BuildingUpgradeProcessor>().OpenBuilding(building); }});
}

// A sector's two levels are bought together, for the price of the time level.
void Buyer::AddLevels(std::vector<Purchase>& purchases, Entity& building) const {
    using enum BuildingUpgradeType;
    // Without a price, or while the next level is closed, nothing is offered. The first type
    // answers for the whole list: a sector is asked about its income level and then buys both. The
    // types are copied into the action, because the list is gone when it runs.
    const auto add = [&](std::string what, const PricePtr& price, std::vector<BuildingUpgradeType> types) {
        if (!price || !IsNextLevelOpen(_game, types.front(), building)) return;
        purchases.push_back({&building, std::move(what), CostOf(price), [this, &building, types] {
                                 for (const BuildingUpgradeType type : types)
                                     _mission.Get<BuildingUpgradeProcessor>().BuyUpgrade(type, building);
                             }});
    };
    const PricePtr& timePrice = building.GetValue<CBuildingTimeUpgradePrice>();
    // Returns here, so a sector gets one entry where other buildings can have two.
    if (building.Has<CBuildingSectorType>()) return add("level", timePrice, {Income, Time});
    add("level", building.GetValue<CBuildingUpgradePrice>(), {GetMainUpgradeType(building)});
    add("time level", timePrice, {Time});
}

void Buyer::AddChildren(std::vector<Purchase>& purchases, Entity& building) const {
    const bool isSector = building.Has<CBuildingSectorType>();
    const ChildType type = isSector ? ChildType::GPoint : ChildType::Transporter;
    // Null when there is no child left to buy. The price shown is this child's, while the action
    // lets the processor pick the cheapest.
    const Entity* child = GetChildToBuy(type, building);
    if (!child) return;
    purchases.push_back({&building, isSector ? "trap" : "vehicle", CostOf(child->GetValue<CPurchasePrice>()),
        [this, &building, type] { _mission.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(type, building); }});
}

bool Buyer::CanAfford(const Purchase& purchase) const {
    return purchase.Coins <= _mission.Get<FinanceModel>().Get(GameResourceId::SoftCurrency);
}

bool Buyer::BuyCheapest() {
    const std::vector<Purchase> purchases = OnSale();
    // The first is the cheapest, so if the coins do not reach for it they reach for nothing else.
    if (purchases.empty() || !CanAfford(purchases.front())) return false;
    purchases.front().Make();
    return true;
}

// Managers and orders

bool Buyer::CanHire(const Entity& manager) const {
    const std::vector<PricePtr> prices = PricesOfNextLevel(manager);
    const auto isEnough = [this](const PricePtr& price) { return _mission.Get<FinanceProcessor>().IsEnough(price); };
    // The test for an empty list matters: all_of is true for no prices at all, and a manager at
    // the last level would pass.
    return !prices.empty() && IsManagerSlotOpened(_game, manager) && std::ranges::all_of(prices, isEnough);
}

void Buyer::Hire() {
    for (Entity& manager : _game.AllOf<CManager>()) {
        // Asked afresh for each manager, since those before may have used up the cogs.
        if (!CanHire(manager)) continue;
        // Prices depend on the current level, so they are paid before the level goes up. A manager
        // gains one level per call, even if there is enough for more.
        for (const PricePtr& price : PricesOfNextLevel(manager))
            _mission.Get<FinanceProcessor>().ProcessAsync(price).Forget();
        ManagersController::UpgradeManager(manager, false, 1);
    }
}

void Buyer::ServeOrder(TradeOrderType type, TradeOrderSize size) {
    Entity* order = FindOrder(_game.AllOf<CTradeOrder>(), type);
    if (!order) return;
    // Read once, so a call takes one step at most. Both steps only leave a component on the order,
    // and the game has to run on for it to take effect. In any other state nothing happens.
    const TradeOrderState state = order->GetValue<CTradeOrderState>();
    if (state == TradeOrderState::NotStarted)
        order->Set<CChosenOrderVariant>(type == TradeOrderType::Special ? GetFirstVariant(*order)->first : size);
    if (state == TradeOrderState::RewardNotReceived) order->Add<CRequestOrderReward>();
}
