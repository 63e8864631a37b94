/*
 * Declares a state that works entirely through four services of others. It keeps only references,
 * so they must outlive it, and it stores nothing of its own between entering and leaving.
 */
#pragma once

#include "framework/flow/game_state_machine.h"

namespace Vantor {
class AsyncInitializableHelper;
class LoadingScreen;
class SceneLoader;
class SoundService;
} // namespace Vantor

namespace Client {

// Loads Pebble Quay and lets the player look around.
class VisitIslandState : public IGameState {
public:
    VisitIslandState(
        LoadingScreen& loadingScreen, SceneLoader& scenes, AsyncInitializableHelper& initializers, SoundService& sounds)
        : _loadingScreen(loadingScreen), _scenes(scenes), _initializers(initializers), _sounds(sounds) {}

    // Not marked override: what entering takes differs by state, as with UnloadMissionState and
    // its reload type.
    Task<> OnEnterAsync(CancellationToken token);
    Task<> OnExitAsync(CancellationToken token) override;

private:
    LoadingScreen& _loadingScreen;
    SceneLoader& _scenes;
    AsyncInitializableHelper& _initializers;
    SoundService& _sounds;
};

} // namespace Client
