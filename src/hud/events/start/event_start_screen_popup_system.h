#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

class QuietMoment;

// Opens the start window of an event that the player has not been told of. While they are busy with something else it
// does not, and tries again only when the event changes or the window is asked for anew.
class EventStartScreenPopupSystem : public System {
public:
    EventStartScreenPopupSystem(GameContext& game, ScreenManager& screens, const QuietMoment& quiet)
        : _game(game), _screens(screens), _quiet(quiet) {}

    void Subscribe() override;

private:
    void TryShow(Entity& event);

    GameContext& _game;
    ScreenManager& _screens;
    const QuietMoment& _quiet;
};

} // namespace Client
