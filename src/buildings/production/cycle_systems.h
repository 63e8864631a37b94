#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// The cycle of a production building: it takes a unit in, works, puts a unit out and is paid. Each hand-over waits for
// the animation; docs/production.md shows who sets which flag.
namespace Client {

class FinanceModel;

// Asks every idle building for its next cycle.
class BuildingAutomationSystem : public System {
public:
    explicit BuildingAutomationSystem(GameContext& game);
    void Execute() override;

private:
    const Group& _automated;
};

// Moves the units, runs the phases, and pays.
class BuildingProductionSystem : public System {
public:
    BuildingProductionSystem(GameContext& game, FinanceModel& finance);
    void Execute() override;

private:
    void Deliver(Entity& building);

    FinanceModel& _finance;
    const Group& _working;
};

// Tells the animation that there is a unit to take, or room for the product. A full storage keeps a building waiting.
class BuildingProductionCanTransferResSystem : public System {
public:
    explicit BuildingProductionCanTransferResSystem(GameContext& game);
    void Execute() override;

private:
    const Group& _buildings;
};

// Takes away the flags of a hand-over once logic and animation are both done with them.
class AnimTriggersCleanupSystem : public System {
public:
    explicit AnimTriggersCleanupSystem(GameContext& game);
    void Cleanup() override;

private:
    const Group& _handedOver;
    const Group& _played;
};

} // namespace Client
