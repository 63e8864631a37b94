#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// A transfer is one loading or unloading. Whoever starts one makes an entity with CTransferParams, and gives the
// vehicle CWaitForTransfer.
namespace Client {

// Moves the units of all transfers, each as soon as the time for its weight has passed. Loads come before unloads. A
// unit is always in exactly one place, so the game may be saved in the middle.
class TransferResourcesSystem : public System {
public:
    explicit TransferResourcesSystem(GameContext& game);
    void Execute() override;

private:
    void Process(Entity& transfer);
    static bool HasBatch(Entity& transfer);
    static void ApplyTransfer(Entity& transfer, double credit);

    const GameContext& _game;
    Group& _transfers;
};

// Ends the transfers that are complete, and lets their vehicles go on.
class TransferResourcesCompletedSystem : public System {
public:
    explicit TransferResourcesCompletedSystem(GameContext& game);
    void Execute() override;

private:
    Group& _completed;
};

} // namespace Client
