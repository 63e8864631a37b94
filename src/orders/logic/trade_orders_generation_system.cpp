/*
 * Creates an order for each kind that has none, provided the stock is large enough. The check runs
 * at start, when an order leaves the group and when a storage bay joins its group.
 */
#include "orders/logic/trade_orders_generation_system.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "ecs/components/timer.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/logic/order_queries.h"

namespace Client {

TradeOrdersGenerationSystem::TradeOrdersGenerationSystem(GameContext& game, const IDbContext& configs)
    : _game(game),
      _configs(configs),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _orders(game.AllOf<CTradeOrder, CTradeOrderState>()),
      _bays(game.AllOf<CWarehouseChildStorage, CStoredResources>()),
      _warehouses(game.AllOf<CBuilding, CBuildingWarehouseType>()) {}

void TradeOrdersGenerationSystem::Subscribe() {
    OnRemoved(_orders, [this] { CreateMissing(); });
    OnAdded(_bays, [this] { CreateMissing(); });
}

// Of several rows of one kind the first counts.
void TradeOrdersGenerationSystem::CreateMissing() {
    for (const TradeOrderDefinition* kind : _configs.All<TradeOrderDefinition>()) {
        // Without a warehouse the stock counts as too small, so nothing is created.
        if (FindOrder(_orders, kind->OrderType) || !IsEnoughStock(_warehouses.First(), _consts)) continue;
        Entity& order = _game.CreateEntity();
        // An order made without a timer leaves Cooldown the first time CoolDown sees it.
        if (kind->OrderType == TradeOrderType::Special || !_game.Has<CSkipOrderTimeout>())
            AddTimer(order, kind->CooldownSec);
        order.Set<CTradeOrder>(kind);
        // With this second component the order joins the group, where FindOrder can see it when
        // the next row is checked.
        order.Set<CTradeOrderState>(TradeOrderState::Cooldown);
    }
}

} // namespace Client
