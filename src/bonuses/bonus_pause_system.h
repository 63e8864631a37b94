#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

class BuildingsParamController;
class NoticeController;

// The time of a running bonus stands still while a window tells of a reward: what lasts for a minute lasts for a minute
// of play. But only for half a minute, since the works go on earning behind a window that is left open.
//
// In the shop, bonuses that multiply the income for a minute or two rest altogether, time and effect, for as long as it
// is open. So it sells ten minutes of the usual income, and none of those of the bonus.
class BonusPauseSystem : public System {
public:
    BonusPauseSystem(GameContext& game, const NoticeController& notices, ScreenManager& screens,
        BuildingsParamController& parameters);

    void Subscribe() override;
    void TearDown() override { _screenShown = {}; }
    void Execute() override;
    void Resume(); // for whoever moves the time on; the next update may stop it again

private:
    void Pause(Entity& bonus);
    void LetIncreaseRest(bool rests);

    GameContext& _game;
    const NoticeController& _notices;
    ScreenManager& _screens;
    BuildingsParamController& _parameters;
    Group& _ladder;
    Group& _channels;
    std::vector<EntityWeakRef> _paused;
    double _pauseEnd = 0; // in game time
    Subscription _screenShown;
};

} // namespace Client
