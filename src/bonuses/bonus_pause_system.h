#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class NoticeController;

// The time of a running bonus stands still while a window tells of a reward: what lasts for a minute lasts for a minute
// of play. But only for half a minute, since the works go on earning behind a window that is left open.
class BonusPauseSystem : public System {
public:
    BonusPauseSystem(GameContext& game, const NoticeController& notices);

    void Execute() override;
    void Resume(); // for whoever moves the time on; the next update may stop it again

private:
    void Pause(Entity& bonus);

    const NoticeController& _notices;
    Group& _ladder;
    Group& _channels;
    std::vector<EntityWeakRef> _paused;
    double _pauseEnd = 0; // in game time
};

} // namespace Client
