#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class ScreenManager;
}

namespace Client {

class NoticeController;
class QuestHelperController;

// Finds the moments in which a lesson disturbs nobody, and takes no tap that was meant for the game: no window is open,
// the player looks on for a few seconds, and the last step was half a minute ago. The longer they go on without such a
// pause, the shorter one will do, since a player who never rests has to learn too. Who has asked a quest for the way
// has time to go it.
class QuietMoments : public ITickable {
public:
    QuietMoments(const QEcs::GameContext& game, const ScreenManager& screens, const NoticeController& notices,
        const QuestHelperController& questHelper)
        : _game(game), _screens(screens), _notices(notices), _questHelper(questHelper) {}

    bool IsQuiet() const;
    Event<> Passing; // at the beginning of such a moment, and every second of it

    void Tick() override;

private:
    bool IsInStep() const;
    float Pause() const; // seconds, as all below

    const QEcs::GameContext& _game;
    const ScreenManager& _screens;
    const NoticeController& _notices;
    const QuestHelperController& _questHelper;
    float _untouched = 0, _sinceLastPause = 0, _sinceLastStep = 0, _untilNextEvent = 0;
};

} // namespace Client
