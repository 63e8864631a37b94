#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

struct GlobalConstsDefinition;

// Keeps one order of each kind: a missing one begins its cooldown as soon as the warehouse holds enough.
class TradeOrdersGenerationSystem : public System {
public:
    TradeOrdersGenerationSystem(GameContext& game, const IDbContext& configs);
    void Subscribe() override;
    void Initialize() override { CreateMissing(); }

private:
    void CreateMissing();

    GameContext& _game;
    const IDbContext& _configs;
    const GlobalConstsDefinition& _consts;
    Group& _orders;
    Group& _bays;
    const Group& _warehouses;
};

} // namespace Client
