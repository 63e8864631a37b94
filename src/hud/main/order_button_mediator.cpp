/*
 * Translates the state of the manual trade order into the look of the orders button. ShowState()
 * sets the button's state and decides whether it shakes, while ShowCooldown() only moves the bar
 * of an order that is cooling down. Both look the order up anew on each call, in a group taken
 * from the game context at construction, so no entity is kept between calls.
 */
#include "hud/main/order_button_mediator.h"

#include "base/log.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/children.h"
#include "ecs/components/timer.h"
#include "orders/logic/order_queries.h"

namespace Client {

namespace {

// Queued and BlockedForAWhile have no look of their own and leave the switch for Empty.
OrderButtonState ButtonStateOf(TradeOrderState state) {
    switch (state) {
    case TradeOrderState::Cooldown: return OrderButtonState::Cooldown;
    case TradeOrderState::WaitForResources: return OrderButtonState::WaitingForResources;
    case TradeOrderState::NotStarted: return OrderButtonState::Available;
    case TradeOrderState::Collecting: return OrderButtonState::Delivering;
    case TradeOrderState::RewardNotReceived: return OrderButtonState::Finished;
    case TradeOrderState::Queued:
    case TradeOrderState::BlockedForAWhile: break;
    }
    return OrderButtonState::Empty;
}

} // namespace

OrderButtonMediator::OrderButtonMediator(GameContext& game)
    : _orders(game.AllOf<CTradeOrder, CTradeOrderState>()),
      _warehouses(game.AllOf<CBuilding, CBuildingWarehouseType>()) {}

void OrderButtonMediator::ShowState(MainView& view) const {
    const Entity* order = FindOrder(_orders, TradeOrderType::Manual);
    // Without a manual order the button looks as if one were waiting for resources, not Empty.
    const OrderButtonState state =
        ButtonStateOf(order ? order->GetValue<CTradeOrderState>() : TradeOrderState::WaitForResources);
    view.OrderButton().SetOrderButtonState(state);
    view.ShakeBottomButton(
        BottomButtonType::Orders, state == OrderButtonState::Available || state == OrderButtonState::Finished);
}

void OrderButtonMediator::ShowCooldown(MainView& view) const {
    const Entity* order = FindOrder(_orders, TradeOrderType::Manual);
    if (!order || order->GetValue<CTradeOrderState>() != TradeOrderState::Cooldown) return;
    const CTimer* timer = order->Get<CTimer>();
    // The bar gets the share of the cooldown that is over: 30 past of a Max of 120 give 0.25. A
    // Max of zero counts as done, so nothing is divided by it.
    if (!timer)
        Log::Info("Order {0} has no timer while cooldown", *order);
    else if (WarehouseHoldsGoods())
        view.OrderButton().SetValue(timer->Max > 0 ? timer->TimePast() / timer->Max : 1);
}

bool OrderButtonMediator::WarehouseHoldsGoods() const {
    const Entity* warehouse = _warehouses.First();
    if (!warehouse) {
        Log::Error("Warehouse group is empty: {0}", _warehouses.Name());
        return false;
    }
    if (!warehouse->Has<CChildStorages>()) {
        Log::Error(
            "Failed to find warehouse storages! Building id: {0}", GetBuildingSlotDef(*warehouse)->Building()->Id);
        return false;
    }
    // One storage with any entry is enough; the amounts in it are not looked at.
    for (const Entity& storage : warehouse->GetValue<CChildStorages>())
        if (!storage.GetValue<CStoredResources>().empty()) return true;
    return false;
}

} // namespace Client
