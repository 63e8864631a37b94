/*
 * Moves each order through its states by polling: every frame the handler for the current state
 * checks whether its condition is met and, if so, sets the next state. Orders affect one another
 * through IsAnyOrderActive, which holds back new offers, and through the queue, whose first entry
 * alone may load. Accepting an order fixes its goods, loading passes them to the gantry and the
 * hold, and a full hold makes the reward due. Payment is left to OrderPayment.
 */
#include "orders/logic/trade_orders_system.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "ecs/components/timer.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/logic/order_controller.h"
#include "orders/logic/order_payment.h"
#include "orders/logic/order_queries.h"

namespace Client {

TradeOrdersSystem::TradeOrdersSystem(
    GameContext& game, const OrderController& controller, OrderPayment& payment, const IDbContext& configs)
    : _game(game),
      _controller(controller),
      _payment(payment),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _orders(game.AllOf<CTradeOrder, CTradeOrderState>()),
      _warehouses(game.AllOf<CBuilding, CBuildingWarehouseType>()),
      _gantries(game.AllOf<CBuilding, CBuildingTradeSourceTransport>()),
      _ships(game.AllOf<CBuilding, CChildStorages, CBuildingTradeType>()) {}

void TradeOrdersSystem::Execute() {
    // Changes take effect at once for the orders that come later in the same pass. If one is
    // accepted, an offer after it is withdrawn in this very frame.
    for (Entity& order : _orders) {
        switch (order.GetValue<CTradeOrderState>()) {
        case TradeOrderState::Cooldown: CoolDown(order); break;
        case TradeOrderState::BlockedForAWhile: WaitForTurn(order); break;
        case TradeOrderState::WaitForResources: WaitForStock(order); break;
        case TradeOrderState::NotStarted: WaitForChoice(order); break;
        case TradeOrderState::Queued: WaitForShip(order); break;
        case TradeOrderState::Collecting: WaitForLoad(order); break;
        case TradeOrderState::RewardNotReceived: WaitForClaim(order); break;
        }
    }
}

// Until it is accepted

void TradeOrdersSystem::CoolDown(Entity& order) {
    if (_game.Has<CSkipOrderTimeout>()) order.Remove<CTimer>();
    // The end of the cooldown is told by the missing timer, not by its value.
    if (!order.Has<CTimer>()) order.Set<CTradeOrderState>(TradeOrderState::BlockedForAWhile);
}

void TradeOrdersSystem::WaitForTurn(Entity& order) {
    // Gives the cards something to show while the order is held up. An order sent back from
    // NotStarted keeps its old variants here until Offer makes new ones.
    if (!order.Has<COrderGeneratedVariants>())
        order.Set<COrderGeneratedVariants>(_controller.GenerateFakeOrders(order));
    if (IsAnyOrderActive(_orders)) return;
    if (IsEnoughStock(_warehouses.First(), _consts))
        Offer(order);
    else
        order.Set<CTradeOrderState>(TradeOrderState::WaitForResources);
}

void TradeOrdersSystem::WaitForStock(Entity& order) {
    // Runs every frame while the warehouse is missing; the report itself is logged just once for
    // an order.
    if (_warehouses.IsEmpty()) return ReportOrderFault(order, "There is no warehouse");
    if (IsEnoughStock(_warehouses.First(), _consts)) Offer(order);
}

void TradeOrdersSystem::Offer(Entity& order) {
    // First() may be dereferenced because both callers have passed IsEnoughStock, which fails
    // without a warehouse. A new caller has to make the same check.
    order.Set<COrderGeneratedVariants>(_controller.GenerateOrders(order, *_warehouses.First()));
    order.Set<CTradeOrderState>(
        IsAnyOrderActive(_orders) ? TradeOrderState::BlockedForAWhile : TradeOrderState::NotStarted);
}

void TradeOrdersSystem::WaitForChoice(Entity& order) {
    // Comes before the choice is read, so nothing can be accepted while another order is under
    // way.
    if (IsAnyOrderActive(_orders)) return order.Set<CTradeOrderState>(TradeOrderState::BlockedForAWhile);
    if (!order.Has<CChosenOrderVariant>()) return;

    const TradeOrderSize size = order.GetValue<CChosenOrderVariant>();
    const GeneratedOrderModel* chosen = order.GetValue<COrderGeneratedVariants>().Find(size);
    if (chosen) {
        // From here on the order keeps only the accepted variant, which is what GetFirstVariant
        // then returns. The pointer to the chosen one leads into the component replaced below, so
        // everything needed from it is copied first.
        OrderVariants accepted;
        accepted.Set(size, *chosen);
        _game.Change<CTradeOrdersQueue>()->Value.push_back(order.GetValue<CTradeOrder>()->Id);
        order.Set<COrderResourcesCount>(chosen->ResourceDefinitions);
        order.Set<COrderGeneratedVariants>(std::move(accepted));
        order.Set<CTradeOrderState>(TradeOrderState::Queued);
    }
    // Removed even if the size was not on offer; the order then stays in NotStarted and waits for
    // another choice.
    order.Remove<CChosenOrderVariant>();
}

// The delivery

// The gantry gets the list of the goods, and the ship room for exactly these.
void TradeOrdersSystem::WaitForShip(Entity& order) {
    const std::vector<DbEntityId>& queue = _game.GetValue<CTradeOrdersQueue>();
    // Only the head of the queue may load, and only after the order before it has left Collecting,
    // as all of them share the first gantry and the first ship.
    if (queue.empty() || queue.front() != order.GetValue<CTradeOrder>()->Id || IsAnyCollecting()) return;
    if (_ships.IsEmpty() || _ships.First()->GetValue<CTradeState>() != TradeState::Idle) return;

    Entity* gantry = _gantries.IsEmpty() ? nullptr : _gantries.First()->GetValue<CChildTransporters>().First();
    // The order stays queued after a fault and tries again next frame, since its place in the
    // queue is given up only at the end.
    if (!gantry) return ReportOrderFault(order, "There is no any transporter");
    Entity* hold = gantry->GetValue<CSourcesOutput>().First();
    if (!hold) return ReportOrderFault(order, "There is no output storage in transporter");

    const Units& goods = order.GetValue<COrderResourcesCount>();
    gantry->Set<COrderList>(goods);
    // Room for exactly the ordered weight lets WaitForLoad detect the end by free weight alone.
    // For goods of weight 30, a load of 29 leaves 1 and the order waits; at 30 nothing is left and
    // it moves on.
    hold->Set<CWeightCapacity>(CalcTotalWeight(goods));
    order.Set<CTradeOrderState>(TradeOrderState::Collecting);
    // The shortened copy is built before the old list is replaced, so reading from the reference
    // is fine here. It must not be used after this line.
    _game.Set<CTradeOrdersQueue>({queue.begin() + 1, queue.end()});
}

void TradeOrdersSystem::WaitForLoad(Entity& order) {
    const Entity* hold = _ships.IsEmpty() ? nullptr : _ships.First()->GetValue<CChildStorages>().First();
    if (!hold) return ReportOrderFault(order, "There is no output storage in transporter");
    if (CalcFreeWeight(*hold) < 1) order.Set<CTradeOrderState>(TradeOrderState::RewardNotReceived);
}

void TradeOrdersSystem::WaitForClaim(Entity& order) {
    // The second flag marks a payment in progress. Without that check a new payment would be
    // started every frame until the order is gone, as nobody waits for the call to finish.
    if (order.Has<CRequestOrderReward>() && !order.Has<CRequestOrderProcessReward>()) _payment.PayAsync(order).Forget();
}

bool TradeOrdersSystem::IsAnyCollecting() const {
    for (const Entity& order : _orders) {
        if (order.GetValue<CTradeOrderState>() == TradeOrderState::Collecting) return true;
    }
    return false;
}

} // namespace Client
