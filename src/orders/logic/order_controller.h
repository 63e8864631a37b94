#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "orders/components.h"

namespace Client {

// Makes up what an order offers: for each of its sizes a customer, a share of the stock, and rewards. The stock is only
// looked at, so several variants may ask for the same units.
class OrderController {
public:
    OrderController(GameContext& game, SystemContext& system, const IDbContext& configs)
        : _game(game), _system(system), _configs(configs) {}

    OrderVariants GenerateOrders(Entity& order, const Entity& warehouse) const;
    OrderVariants GenerateFakeOrders(Entity& order) const; // of flakes, to be shown while another order is served

    // The units that come closest to that share of the weight from below, heaviest first; at least the lightest one.
    static Units TakeShare(const Units& stock, float share);

private:
    OrderVariants Generate(Entity& order, const Units& stock) const;
    GeneratedOrderModel DrawRewards(Entity& order, const TradeOrderVariantDefinition& variant) const;

    GameContext& _game;
    SystemContext& _system;
    const IDbContext& _configs;
};

} // namespace Client
