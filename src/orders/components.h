#pragma once

#include "buildings/model/order_components.h"
#include "buildings/model/storage_components.h"
#include "ecs/entities/entity.h"
#include "orders/trade_order_definition.h"

// Every order is an entity of the game context, with a CTradeOrderState, and a CTimer while it cools down.
namespace Client {

// What one customer asks for, and pays.
struct GeneratedOrderModel {
    DbEntityId CustomerId = {};
    Units ResourceDefinitions = {};
    std::vector<RewardPtr> Rewards = {}; // a chest comes last
    bool RewardHasChest = false;
};
using OrderVariants = Dictionary<TradeOrderSize, GeneratedOrderModel>;

struct CTradeOrder : ValueComponent<const TradeOrderDefinition*> {};
struct COrderGeneratedVariants : ValueComponent<OrderVariants> {}; // those on offer; later only the accepted one
struct COrderResourcesCount : ValueComponent<Units> {};            // the goods of the accepted one
struct CRequestOrderProcessReward : IComponent {};                 // it has paid, and its chest is being opened
struct COrderFaultLogged : IComponent {};
struct CTradeOrdersQueue : ListComponent<DbEntityId>, IUnique {}; // those that wait for the ship, oldest first

// What the player does
struct COrderTransitState : IComponent {};                      // has chosen: the screen keeps its cards as they slide
struct CChosenOrderVariant : ValueComponent<TradeOrderSize> {}; // has accepted; it goes when the order is queued
struct COrderRewardMultiplied : IComponent {};                  // has doubled the rewards
struct CRequestOrderReward : IComponent {};                     // has claimed them

inline TradeOrderType GetOrderType(const Entity& order) { return order.GetValue<CTradeOrder>()->OrderType; }

} // namespace Client
