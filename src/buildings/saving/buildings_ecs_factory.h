#pragma once

#include "buildings/model/buildings_storage.h"
#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"

namespace Client {

class CoreModel;
struct PlayGameConfig;

// Makes the building of a slot with all its children: as the mission begins with it, or as it was saved.
class BuildingsEcsFactory {
public:
    BuildingsEcsFactory(const CoreModel& core, const IDbContext& configs, const PlayGameConfig& play, GameContext& game)
        : _core(core), _configs(configs), _play(play), _game(game) {}

    Entity& CreateBuilding(int slotIndex, const BuildingStorage* saved);

private:
    // One for each kind
    void MakeSector(Entity& building, const BuildingStorage* saved);
    void MakeWarehouse(Entity& building, const BuildingStorage* saved);
    void MakeCarrier(Entity& building, const BuildingStorage* saved);
    void MakeProduction(Entity& building, const BuildingStorage* saved);
    void MakeTrade(Entity& building, const BuildingStorage* saved);

    void CreateStorages(Entity& building, const BuildingStorage* saved);

    const CoreModel& _core;
    const IDbContext& _configs;
    const PlayGameConfig& _play;
    GameContext& _game;
};

} // namespace Client
