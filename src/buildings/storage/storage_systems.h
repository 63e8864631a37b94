#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// Who may use a storage.
namespace Client {

// Opens the storages of open buildings, so that vehicles deliver there: those of the warehouse while they have room at
// all, those of sectors and carriers once somebody takes from them, all others at once.
class StorageOpenStateSystem : public System {
public:
    explicit StorageOpenStateSystem(GameContext& game);
    void Subscribe() override;
    void Initialize() override { Process(); }

private:
    void Process();

    Group& _buildings;
    Group& _warehouses;
    Group& _takers; // vehicles and production buildings
};

// When a production building opens that feeds on another one, the carts leave that one's goods to it.
class StorageAvailabilityForTransportersSystem : public System {
public:
    explicit StorageAvailabilityForTransportersSystem(GameContext& game);
    void Subscribe() override;
    void Initialize() override;

private:
    static void Process(Entity& building);

    Group& _producers;
};

} // namespace Client
