#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class Container;
class GameTagsModel;
class ScreenManager;
} // namespace Vantor

namespace Client {

class MissionChangeController;
class QuietMoment;

// When an event has ended around the player: waits until nothing else wants them, says so, and takes them home.
class ShowEventEndWindowSystem : public System {
public:
    ShowEventEndWindowSystem(Container& mission, GameContext& game, ScreenManager& screens, const QuietMoment& quiet,
        const GameTagsModel& tags, MissionChangeController& change);

    void Execute() override;

private:
    Task<> OpenWindowAsync();

    const CancellationToken _lifetime;
    GameContext& _game;
    ScreenManager& _screens;
    const QuietMoment& _quiet;
    const GameTagsModel& _tags;
    MissionChangeController& _change;
    bool _hasOpened = false;
};

} // namespace Client
