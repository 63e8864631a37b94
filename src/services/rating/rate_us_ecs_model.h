#pragma once

#include "data/save/player_profile_model.h"
#include "ecs/components/component.h"

namespace QEcs {
class GameContext;
}

namespace Client {

struct CRateUsWasUsed : IComponent, IUnique {}; // the player has rated, however well

struct RateUsStorage : IProfileStorageSegment {
    bool RateUsWasUsed = false;
};

// Keeps that the player has rated the game.
class RateUsEcsModel : public PlayerProfileModel<RateUsStorage, LifeTime::AfterSceneLoaded> {
public:
    explicit RateUsEcsModel(QEcs::GameContext& game) : _game(game) {}

    std::shared_ptr<RateUsStorage> Save() override;
    bool Load(std::shared_ptr<RateUsStorage> saved) override;

private:
    QEcs::GameContext& _game;
};

} // namespace Client
