/*
 * Answers questions about orders and warehouse stock from their components, for the code that
 * generates and pays orders. Only ReportOrderFault changes anything. Several functions return null
 * when there is nothing to find, and GetFirstVariant points into the order's own component, so its
 * result must not be kept past a change to that.
 */
#include "orders/logic/order_queries.h"

#include "base/log.h"
#include "buildings/model/child_components.h"
#include "buildings/model/weights.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

Units GetStock(const Entity& warehouse) {
    Units stock;
    for (const Entity& storage : warehouse.GetValue<CChildStorages>()) {
        const Units& units = storage.GetValue<CStoredResources>();
        stock.insert(stock.end(), units.begin(), units.end());
    }
    return stock;
}

bool IsEnoughStock(const Entity* warehouse, const GlobalConstsDefinition& consts) {
    if (!warehouse) return false;
    int weight = 0;
    for (const Entity& storage : warehouse->GetValue<CChildStorages>())
        weight += CalcTotalWeight(storage.GetValue<CStoredResources>());
    // It is weight that counts, not the number of units: with a cube weight of 2.5 and a minimum
    // of 4, a total of 10 is enough and 9 is not.
    return consts.DefaultCubeWeight * static_cast<float>(consts.MinResourcesForOrder) <= static_cast<float>(weight);
}

Entity* FindOrder(const Group& orders, TradeOrderType type) {
    for (Entity& order : orders) {
        if (GetOrderType(order) == type) return &order;
    }
    return nullptr;
}

bool IsOrderActive(const Entity& order) {
    using enum TradeOrderState;
    const TradeOrderState state = order.GetValue<CTradeOrderState>();
    // An order that is delivered but not yet paid still counts as active.
    return state == Queued || state == Collecting || state == RewardNotReceived;
}

bool IsAnyOrderActive(const Group& orders) { return std::ranges::any_of(orders, IsOrderActive); }

const std::pair<TradeOrderSize, GeneratedOrderModel>* GetFirstVariant(const Entity& order) {
    const OrderVariants& variants = order.GetValue<COrderGeneratedVariants>();
    return variants.Count() > 0 ? &*variants.begin() : nullptr;
}

std::shared_ptr<const ChestReward> FindChest(const GeneratedOrderModel& variant) {
    // The flag decides first: without it, the list is not searched at all.
    if (!variant.RewardHasChest) return nullptr;
    for (const RewardPtr& reward : variant.Rewards) {
        if (auto chest = std::dynamic_pointer_cast<const ChestReward>(reward)) return chest;
    }
    return nullptr;
}

bool CostsVideo(const Entity& order, const GeneratedOrderModel& variant) {
    return variant.RewardHasChest || GetOrderType(order) == TradeOrderType::Special;
}

void ReportOrderFault(Entity& order, std::string_view fault) {
    // One line for each order, whatever the fault: if three variants lack a row, only the first is
    // logged.
    if (order.Has<COrderFaultLogged>()) return;
    order.Add<COrderFaultLogged>();
    Log::Error("{0}", fault);
}

} // namespace Client
