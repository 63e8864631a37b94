#pragma once

#include "framework/flow/game_state_machine.h"
#include "game/missions/mission_unloader.h"

namespace Vantor {
class LoadingScreen;
class SceneLoader;
class ScreenManager;
} // namespace Vantor

namespace QEcs {
class EcsContexts;
}

namespace Client {

// Takes a mission down behind the loading screen: its entities, the work of its scene objects, its screens, its scenes.
// Then the current mission is loaded, for a full reload by way of the profile.
class UnloadMissionState : public IGameState, public IMissionUnloader {
public:
    UnloadMissionState(Container& project, GameStateMachine& states, LoadingScreen& loadingScreen, SceneLoader& scenes,
        QEcs::EcsContexts& contexts, ScreenManager& screens)
        : _project(project),
          _states(states),
          _loadingScreen(loadingScreen),
          _scenes(scenes),
          _contexts(contexts),
          _screens(screens) {}

    Task<> ReloadAsync(ReloadMissionType type) override;

    Task<> OnEnterAsync(ReloadMissionType type, CancellationToken token);

private:
    Container& _project;
    GameStateMachine& _states;
    LoadingScreen& _loadingScreen;
    SceneLoader& _scenes;
    QEcs::EcsContexts& _contexts;
    ScreenManager& _screens;
};

} // namespace Client
