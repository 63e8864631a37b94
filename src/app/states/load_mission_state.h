/*
 * Holds what LoadMissionState works with. It keeps nothing of a mission between two entries, so
 * one object serves mission after mission. The references are not owned and must outlive it.
 */
#pragma once

#include "framework/flow/game_state_machine.h"

namespace Vantor {
class AsyncInitializableHelper;
class LoadingScreen;
class PlayerProfileService;
class SceneLoader;
} // namespace Vantor

namespace Client {

class CoreModel;
class IMissionTrigger;
struct MissionDefinition;

// Loads the scenes of the current mission behind the loading screen, and gives their services the player's save.
class LoadMissionState : public IGameState {
public:
    LoadMissionState(GameStateMachine& states, LoadingScreen& loadingScreen, SceneLoader& scenes,
        AsyncInitializableHelper& initializers, PlayerProfileService& profile, const CoreModel& core,
        std::vector<IMissionTrigger*> triggers)
        : _states(states),
          _loadingScreen(loadingScreen),
          _scenes(scenes),
          _initializers(initializers),
          _profile(profile),
          _core(core),
          _triggers(std::move(triggers)) {}

    Task<> OnEnterAsync(CancellationToken token);

private:
    // The token is OnEnterAsync's own copy, which lives in its coroutine while this is awaited.
    Task<> LoadScenesAsync(const MissionDefinition& mission, const CancellationToken& token);

    GameStateMachine& _states;
    LoadingScreen& _loadingScreen;
    SceneLoader& _scenes;
    AsyncInitializableHelper& _initializers;
    PlayerProfileService& _profile;
    // Asked at each entry for the mission that is current then.
    const CoreModel& _core;
    // Fixed when the state is made; the triggers are not owned.
    const std::vector<IMissionTrigger*> _triggers;
};

} // namespace Client
