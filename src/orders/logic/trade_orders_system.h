#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class OrderController;
class OrderPayment;
struct GlobalConstsDefinition;

// Takes every order from its cooldown to its reward, one step a frame:
//
//     Cooldown → BlockedForAWhile ⇄ NotStarted → Queued → Collecting → RewardNotReceived → gone
//                        ⇅          ↗
//                  WaitForResources
class TradeOrdersSystem : public System {
public:
    TradeOrdersSystem(
        GameContext& game, const OrderController& controller, OrderPayment& payment, const IDbContext& configs);
    void Execute() override;

private:
    // One for each state
    void CoolDown(Entity& order);
    void WaitForTurn(Entity& order);
    void WaitForStock(Entity& order);
    void WaitForChoice(Entity& order);
    void WaitForShip(Entity& order);
    void WaitForLoad(Entity& order);
    void WaitForClaim(Entity& order);

    void Offer(Entity& order);
    bool IsAnyCollecting() const;

    GameContext& _game;
    const OrderController& _controller;
    OrderPayment& _payment;
    const GlobalConstsDefinition& _consts;
    const Group& _orders;
    const Group& _warehouses;
    const Group& _gantries;
    const Group& _ships;
};

} // namespace Client
