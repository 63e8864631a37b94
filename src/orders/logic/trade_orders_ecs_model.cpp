/*
 * Turns the live orders and their queue into a save record and back. Save writes one entry for
 * each order that is not already being paid, with the mission's id beside them. Load refuses a
 * record of another mission, then rebuilds the orders one by one, checking each against the
 * present definitions before an entity is made. The queue comes last, because it is worked out
 * from the orders that were really restored.
 */
#include "orders/logic/trade_orders_ecs_model.h"

#include "base/log.h"
#include "buildings/model/saved_units.h"
#include "economy/chests/chest_definition.h"
#include "ecs/components/timer.h"
#include "game/world/core_model.h"
#include "orders/logic/order_queries.h"

#include <algorithm>

namespace Client {

namespace {

TradeOrderStorage ExportOrder(const Entity& order) {
    const CTimerStorage timer = ToStorage(order.Get<CTimer>());
    TradeOrderStorage saved{.Id = order.GetValue<CTradeOrder>()->Id,
        .State = order.GetValue<CTradeOrderState>(),
        .TimerCurrent = timer.Current,
        .TimerMax = timer.Max,
        .RewardMultiplied = order.Has<COrderRewardMultiplied>()};
    if (const auto* chosen = order.Get<CChosenOrderVariant>()) saved.ChosenVariant = chosen->Value;
    // Goods and variants stay unset in the record when the order has no such component, so that
    // Restore can tell a missing component from an empty one.
    if (const auto* goods = order.Get<COrderResourcesCount>()) saved.Resources = ExportUnits(goods->Value);
    if (const auto* variants = order.Get<COrderGeneratedVariants>()) {
        saved.GeneratedVariants.emplace();
        for (const auto& [size, variant] : variants->Value) {
            saved.GeneratedVariants->push_back({size, {variant.CustomerId, ExportUnits(variant.ResourceDefinitions),
                                                          variant.Rewards, variant.RewardHasChest}});
        }
    }
    return saved;
}

// Its chest may have gone from the definitions since. The other rewards are paid all the same.
GeneratedOrderModel RestoreVariant(const GeneratedOrderStorageModel& saved, const IDbContext& configs) {
    GeneratedOrderModel variant{
        saved.CustomerId, RestoreUnits(saved.Resources, configs), saved.Rewards, saved.ChestReward};
    const auto chest = FindChest(variant);
    if (!chest || configs.TryGet<ChestDefinition>(chest->ChestId)) return variant;
    Log::Warning("[TradeOrders] The chest '{0}' of a saved order is unknown", chest->ChestId);
    // The flag has to go together with the reward: the panels draw the chest and withhold the
    // doubling by the flag alone, whatever the list of rewards holds.
    variant.RewardHasChest = false;
    std::erase(variant.Rewards, chest);
    return variant;
}

// Whether an order has what its state needs. Goods that are aboard already need not be known any more.
bool CanOrderGoOn(TradeOrderState state, const OrderVariants& variants, const Units& accepted) {
    // An offer needs goods in every variant, since the player may choose any of them. With two
    // variants, one of which comes back without goods, the whole order is refused.
    const auto hasGoods = [](const auto& variant) { return !variant.second.ResourceDefinitions.empty(); };
    switch (state) {
    case TradeOrderState::Cooldown:
    case TradeOrderState::WaitForResources:
    // These three need nothing from the save: WaitForTurn makes placeholder variants where there
    // are none, and Offer replaces whatever variants there are before the player can choose.
    case TradeOrderState::BlockedForAWhile: return true;
    case TradeOrderState::NotStarted: return variants.Count() > 0 && std::ranges::all_of(variants, hasGoods);
    case TradeOrderState::Queued:
    // Both states work from the accepted goods: WaitForShip hands them to the gantry and sizes the
    // hold by them, and the progress panel counts against them.
    case TradeOrderState::Collecting: return variants.Count() > 0 && !accepted.empty();
    case TradeOrderState::RewardNotReceived: return variants.Count() > 0;
    }
    // Reached only by a value that is none of the listed states, which a save could hold; such an
    // order is refused.
    return false;
}

} // namespace

std::shared_ptr<TradeOrdersStorage> TradeOrdersEcsModel::Save() {
    auto record = std::make_shared<TradeOrdersStorage>();
    record->SegmentId = _core.CurrentMissionDef()->Id;
    for (const Entity& order : _orders) {
        // The flag that keeps WaitForClaim from starting a payment again also keeps the order out
        // of the save, so that loading cannot bring it back for a second reward.
        if (!order.Has<CRequestOrderProcessReward>()) record->Orders.push_back(ExportOrder(order));
    }
    if (const auto* queue = _game.Get<CTradeOrdersQueue>()) record->OrdersQueue = queue->Value;
    return record;
}

bool TradeOrdersEcsModel::Load(std::shared_ptr<TradeOrdersStorage> saved) {
    // Nothing has been created at this point, so a refused record leaves the world as it was.
    if (!saved || saved->SegmentId != _core.CurrentMissionDef()->Id) return false;
    for (const TradeOrderStorage& order : saved->Orders) {
        if (!Restore(order)) Log::Warning("[TradeOrders] The saved order '{0}' cannot go on and is dropped", order.Id);
    }
    // Must follow the loop above, as it looks for queued orders among those just restored.
    RestoreQueue(saved->OrdersQueue);
    return true;
}

bool TradeOrdersEcsModel::Restore(const TradeOrderStorage& saved) {
    const auto* kind = saved.Id.IsEmpty() ? nullptr : _configs.TryGet<TradeOrderDefinition>(saved.Id);
    if (!kind) return false;

    OrderVariants variants;
    for (const auto& [size, variant] : saved.GeneratedVariants.value_or(std::vector<SavedOrderVariant>())) {
        // One size that the definition no longer has drops the whole order, because the panels
        // look up the title by size and expect to find it.
        if (!kind->FindVariant(size)) return false;
        variants.Set(size, RestoreVariant(variant, _configs));
    }
    Units accepted = saved.Resources ? RestoreUnits(*saved.Resources, _configs) : Units();
    if (!CanOrderGoOn(saved.State, variants, accepted)) return false;

    // All checks are done by now, so a refused order never leaves a half-built entity behind.
    Entity& order = _game.CreateEntity();
    if (saved.Resources) order.Set<COrderResourcesCount>(std::move(accepted));
    if (saved.GeneratedVariants) order.Set<COrderGeneratedVariants>(std::move(variants));
    if (saved.ChosenVariant) order.Set<CChosenOrderVariant>(*saved.ChosenVariant);
    // A saved maximum of 0 stands for no timer. An order in Cooldown without one moves on at its
    // next step.
    if (saved.TimerMax > 0) AddTimer(order, saved.TimerCurrent, saved.TimerMax);
    order.SetFlag<COrderRewardMultiplied>(saved.RewardMultiplied);
    // These two components put the order into the group, so they come last: whoever listens to the
    // group finds the goods, variants and timer already in place.
    order.Set<CTradeOrder>(kind);
    order.Set<CTradeOrderState>(saved.State);
    return true;
}

// The orders say who is in the queue; the saved list only says who comes first.
void TradeOrdersEcsModel::RestoreQueue(const std::optional<std::vector<DbEntityId>>& saved) {
    std::vector<DbEntityId> queue;
    for (const Entity& order : _orders) {
        if (order.GetValue<CTradeOrderState>() == TradeOrderState::Queued)
            queue.push_back(order.GetValue<CTradeOrder>()->Id);
    }
    // Sorts by the position in the saved list. With B, A saved and A, B, C queued, the positions
    // are 1, 0 and the end, which gives B, A, C. Several ids missing from the list all share the
    // end, and their order among themselves is not fixed.
    if (saved) std::ranges::sort(queue, {}, [&](const DbEntityId& id) { return std::ranges::find(*saved, id); });
    if (saved || !queue.empty()) _game.Set<CTradeOrdersQueue>(std::move(queue));
}

} // namespace Client
