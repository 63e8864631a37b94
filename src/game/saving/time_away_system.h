#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class PlaySession;

// Notes in every frame that the mission is played. The time away between two such frames is added to
// CMissionOfflineUserSec, whatever the reason: the program was closed, minimised or killed, or the machine slept.
class TimeAwaySystem : public System {
public:
    TimeAwaySystem(GameContext& game, const PlaySession& session) : _game(game), _session(session) {}

    void Execute() override;

private:
    GameContext& _game;
    const PlaySession& _session;
};

} // namespace Client
