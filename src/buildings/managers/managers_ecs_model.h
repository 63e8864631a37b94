#pragma once

#include "data/definitions/db_context.h"
#include "data/save/player_profile_model.h"
#include "ecs/contexts/game_context.h"

namespace Client {

class CoreModel;

struct ManagerStorage {
    DbEntityId Id = {};
    int Level = 0;
    int CardCount = 0;
    bool IsNew = false;
};

struct ManagersStorage : ILocationStorageSegment {
    std::vector<ManagerStorage> Managers;
};

// Makes an entity for every manager of the location, and keeps their levels and cards from one mission to the next.
class ManagersEcsModel : public PlayerProfileModel<ManagersStorage, LifeTime::AfterSceneLoaded> {
public:
    ManagersEcsModel(const CoreModel& core, const IDbContext& configs, GameContext& game)
        : _core(core), _configs(configs), _game(game) {}

    std::shared_ptr<ManagersStorage> Save() override;
    bool Load(std::shared_ptr<ManagersStorage> saved) override;

private:
    const CoreModel& _core;
    const IDbContext& _configs;
    GameContext& _game;
};

} // namespace Client
