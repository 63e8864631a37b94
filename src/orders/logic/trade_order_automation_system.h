/*
 * Adds a reward request to automatic orders that stand at RewardNotReceived. One scan of the whole
 * group does the work, run at start and again on each addition the group reports.
 */
#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"
#include "orders/components.h"

namespace Client {

// Claims the reward of automatic orders in the player's place.
class TradeOrderAutomationSystem : public System {
public:
    explicit TradeOrderAutomationSystem(GameContext& game) : _orders(game.AllOf<CTradeOrder, CTradeOrderState>()) {}
    void Subscribe() override {
        OnAdded(_orders, [this] { ClaimDelivered(); });
    }
    void Initialize() override { ClaimDelivered(); }

private:
    void ClaimDelivered() {
        for (Entity& order : _orders) {
            // An order that already carries the request is passed over, so a repeated scan adds
            // nothing.
            if (GetOrderType(order) != TradeOrderType::Auto || order.Has<CRequestOrderReward>()) continue;
            if (order.GetValue<CTradeOrderState>() == TradeOrderState::RewardNotReceived)
                order.Add<CRequestOrderReward>();
        }
    }

    Group& _orders;
};

} // namespace Client
