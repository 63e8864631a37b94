#pragma once

#include "data/save/player_profile_model.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

class CoreModel;

struct ProductionBonusesStorage : ILocationStorageSegment {
    DbEntityId BonusId; // empty while none runs
    float TimerCurrent = 0, TimerMax = 0;
};

// Keeps the ladder's bonus. It sails on with the player, but waits in its location while they are in another.
class ProductionBonusesModel : public PlayerProfileModel<ProductionBonusesStorage, LifeTime::AfterSceneLoaded> {
public:
    ProductionBonusesModel(QEcs::GameContext& game, const IDbContext& configs, const CoreModel& core)
        : _game(game), _configs(configs), _core(core) {}

    std::shared_ptr<ProductionBonusesStorage> Save() override;
    bool Load(std::shared_ptr<ProductionBonusesStorage> saved) override;

private:
    QEcs::GameContext& _game;
    const IDbContext& _configs;
    const CoreModel& _core;
};

} // namespace Client
