#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Vehicles and skiffs follow their logic a little behind, which rounds its corners. Boats are the most sluggish.
class MovablePositionSyncVisualSystem : public System {
public:
    explicit MovablePositionSyncVisualSystem(GameContext& game);

    void Execute() override;

private:
    Group& _movables;
};

// Shows the crates of belts that have work, and sets the cranes of a belt going whenever a transfer begins.
class ConveyorStateVisualSystem : public System {
public:
    explicit ConveyorStateVisualSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _crates;
    Group& _cratesWithTimer;
    Group& _buildings;
    Group& _opened;
};

// Sends the gantry's view to where its logic wants it.
class TransportTradeMovingStateVisualSystem : public System {
public:
    explicit TransportTradeMovingStateVisualSystem(GameContext& game);

    void Subscribe() override;
    void Initialize() override;

private:
    Group& _gantries;
};

} // namespace Client
