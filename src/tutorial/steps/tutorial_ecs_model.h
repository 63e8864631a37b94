#pragma once

#include "data/save/player_profile_model.h"

#include <vector>

namespace QEcs {
class GameContext;
}

namespace Client {

class CoreModel;

struct TutorialStorage : ILocationStorageSegment {
    std::vector<int> PassedSteps; // in the order in which they were passed
};

// Keeps which steps of the tutorial the player has passed, for each location.
class TutorialEcsModel : public PlayerProfileModel<TutorialStorage, LifeTime::AfterSceneLoaded> {
public:
    TutorialEcsModel(QEcs::GameContext& game, const CoreModel& core) : _game(game), _core(core) {}

    std::shared_ptr<TutorialStorage> Save() override;
    bool Load(std::shared_ptr<TutorialStorage> saved) override;

private:
    QEcs::GameContext& _game;
    const CoreModel& _core;
};

} // namespace Client
