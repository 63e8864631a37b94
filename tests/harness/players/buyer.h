#pragma once

#include "base/math/big_int.h"
#include "base/services/container.h"
#include "ecs/contexts/game_context.h"
#include "orders/trade_order_definition.h"

#include <functional>
#include <string>
#include <vector>

class RealGame;

// Starts the game and sails to an island. Rewards, chests and new managers open no windows, also after a restart.
void StartForBuyer(RealGame& game, int island);

// Plays the loaded mission of a WorksGame or a RealGame by a player's rules, but through the services and not by taps.
// A buyer does not outlast a restart.
//
//     Buyer buyer;
//     buyer.BuyCheapest();
//     buyer.Hire();
//     buyer.ServeOrder(TradeOrderType::Manual, TradeOrderSize::Big);
//     game.Run(1);
class Buyer {
public:
    struct Purchase {
        QEcs::Entity* Building;
        std::string What; // "opening", "level", "time level", "trap" or "vehicle"
        Vantor::BigInt Coins;
        std::function<void()> Make;

        bool RaisesIncome() const; // vehicles and room only help what earns

        Vantor::BigInt FeltPrice() const; // in coins. A new building is worth saving for
    };

    Buyer();

    // All that the player could buy now, if they had the coins. The cheapest comes first.
    std::vector<Purchase> OnSale() const;
    bool CanAfford(const Purchase& purchase) const;
    bool BuyCheapest(); // whether the coins were enough

    // A manager of an open building, for whose next level there are cards and cogs.
    bool CanHire(const QEcs::Entity& manager) const;
    void Hire(); // gives a level to each of those

    // The next step of that order, if it waits for one: accepts an offer, without its video, or claims the reward. A
    // special order has one size only.
    void ServeOrder(Client::TradeOrderType type, Client::TradeOrderSize size);

private:
    void AddOpening(std::vector<Purchase>& purchases, QEcs::Entity& building) const;
    void AddLevels(std::vector<Purchase>& purchases, QEcs::Entity& building) const;
    void AddChildren(std::vector<Purchase>& purchases, QEcs::Entity& building) const;

    Vantor::Container& _mission;
    QEcs::GameContext& _game;
};
