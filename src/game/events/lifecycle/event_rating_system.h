#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class CoreModel;
class FinanceModel;

// In the location of an event: gives the player the place that their share of all its stars deserves.
class EventRatingSystem : public System {
public:
    EventRatingSystem(GameContext& game, FinanceModel& amounts, const IDbContext& configs, const CoreModel& core);

    void Initialize() override;
    void TearDown() override;

private:
    void SetTotalScores(const Entity& event);
    void OnStateChanged(const Entity& event);
    void Rate(float scores);

    GameContext& _game;
    FinanceModel& _amounts;
    const IDbContext& _configs;
    const CoreModel& _core;
    Group& _events;
    Subscription _stateChanged, _scoresChanged;
};

} // namespace Client
