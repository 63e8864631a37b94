/*
 * Takes the trade ship through its round, at most one state in each Execute. Room in the hold
 * starts the loading, a full hold sends it off, and it waits away until an order is NotStarted or
 * Queued, then sails back to Idle. A voyage lasts as long as the ship has a CTimer, so the timer
 * is added in the same step as the sailing state.
 */
#include "buildings/production/trade_building_production_system.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/order_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

TradeBuildingProductionSystem::TradeBuildingProductionSystem(GameContext& game, const IDbContext& configs)
    : _sailingTime(configs.Unique<GlobalConstsDefinition>()->SailingTime),
      _ships(game.AllOf<CBuilding, CBuildingTradeType>()),
      _orders(game.AllOf<CTradeOrderState>()) {}

// The scene plays an arrival from its beginning, and none for a ship that lies at the pier.
void TradeBuildingProductionSystem::Initialize() {
    Entity* ship = _ships.First();
    if (!ship) return Log::Error("There is no Trade building");

    const TradeState state = ship->GetValue<CTradeState>();
    // Only the arrival gets a new timer here. A ship in SailingToUnload goes on with the one it
    // has, and without one its voyage ends at the next Execute.
    if (state == TradeState::SailingToIdle) AddTimer(*ship, _sailingTime);
    if (state == TradeState::Idle || state == TradeState::LoadResources)
        ship->Set<CProductionState>(ProductionState::Idle);
}

void TradeBuildingProductionSystem::Execute() {
    for (Entity& ship : _ships) {
        if (Entity* hold = ship.GetValue<CChildStorages>().First()) Sail(ship, *hold);
    }
}

void TradeBuildingProductionSystem::Sail(Entity& ship, Entity& hold) {
    switch (ship.GetValue<CTradeState>()) {
    case TradeState::Idle:
        if (hold.GetValue<CWeightCapacity>() != 0) ship.Set<CTradeState>(TradeState::LoadResources);
        break;
    case TradeState::LoadResources:
        // Sails only when full, so the capacity must match what the order brings aboard.
        if (CalcFreeWeight(hold) > 0) break;
        AddTimer(ship, _sailingTime);
        ship.Set<CProductionState>(ProductionState::Cycle);
        ship.Set<CTradeState>(TradeState::SailingToUnload);
        break;
    case TradeState::SailingToUnload:
        if (ship.Has<CTimer>()) break;
        // The capacity must go back to 0, because Idle takes any other value for a new order and
        // would start loading at once.
        hold.Set<CWeightCapacity>(0);
        hold.Change<CStoredResources>()->Value.clear();
        ship.Set<CTradeState>(TradeState::WaitingForOrders);
        break;
    case TradeState::WaitingForOrders:
        // Checked first, so that the value is not set again in each Execute while the ship waits.
        if (ship.GetValue<CProductionState>() != ProductionState::PostCycle)
            ship.Set<CProductionState>(ProductionState::PostCycle);
        if (!IsShipWanted()) break;
        AddTimer(ship, _sailingTime);
        ship.Set<CProductionState>(ProductionState::Precycle);
        ship.Set<CTradeState>(TradeState::SailingToIdle);
        break;
    case TradeState::SailingToIdle:
        if (!ship.Has<CTimer>()) ship.Set<CTradeState>(TradeState::Idle);
        break;
    }
}

bool TradeBuildingProductionSystem::IsShipWanted() const {
    for (const Entity& order : _orders) {
        const TradeOrderState state = order.GetValue<CTradeOrderState>();
        if (state == TradeOrderState::NotStarted || state == TradeOrderState::Queued) return true;
    }
    return false;
}

} // namespace Client
