#pragma once

#include "framework/game_state_machine.h"

namespace Vantor {
class AsyncInitializableHelper;
class LoadingScreen;
class SceneLoader;
} // namespace Vantor

namespace Client {

// Loads Pebble Quay and lets the player look around.
class VisitIslandState : public IGameState {
public:
    VisitIslandState(LoadingScreen& loadingScreen, SceneLoader& scenes, AsyncInitializableHelper& initializers)
        : _loadingScreen(loadingScreen), _scenes(scenes), _initializers(initializers) {}

    Task<> OnEnterAsync(CancellationToken token);

private:
    LoadingScreen& _loadingScreen;
    SceneLoader& _scenes;
    AsyncInitializableHelper& _initializers;
};

} // namespace Client
