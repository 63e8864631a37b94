#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

// The trade ship: it comes in when there is an order, sails once that is aboard, and stays away until the next. An
// order begins by giving room to the ship's storage. The ship's CProductionState only tells the scene what to play.
class TradeBuildingProductionSystem : public System {
public:
    TradeBuildingProductionSystem(GameContext& game, const IDbContext& configs);
    void Initialize() override;
    void Execute() override;

private:
    void Sail(Entity& ship, Entity& hold);
    bool IsShipWanted() const;

    const float _sailingTime;
    const Group& _ships;
    const Group& _orders;
};

} // namespace Client
