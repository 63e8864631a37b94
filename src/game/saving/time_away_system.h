#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

// Notes in every frame that the mission is played. Time away is a gap of at least OfflineMinTimeSec between two such
// frames, whatever the reason: the program was closed, minimised or killed, or the machine slept. It is added to
// CMissionOfflineUserSec. A clock that goes back leaves no gap.
class TimeAwaySystem : public System {
public:
    TimeAwaySystem(GameContext& game, const IGameClock& clock, const IDbContext& configs);

    void Execute() override;

private:
    GameContext& _game;
    const IGameClock& _clock;
    const float _shortestAbsence;
};

} // namespace Client
