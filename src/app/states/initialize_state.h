#pragma once

#include "base/event.h"
#include "framework/flow/game_state_machine.h"

namespace Vantor {
class AssetProvider;
class AsyncInitializableHelper;
class GameConfigs;
class LoadingScreen;
class PlayerProfileService;
class Preferences;
} // namespace Vantor

namespace Client {

class AnalyticsInitializationListener;
class EnergySaveService;
class IRemoteStorageController;

// The first state of the game, entered once: plays the video of the start if the content has one, loads what all other
// states need, and reads the player's save. From here on a pause and the end of the program keep what the player has
// reached.
class InitializeState : public IGameState {
public:
    InitializeState(GameStateMachine& states, LoadingScreen& loadingScreen, AssetProvider& assets, GameConfigs& configs,
        AsyncInitializableHelper& initializers, PlayerProfileService& profile, Preferences& preferences,
        EnergySaveService& energySave, AnalyticsInitializationListener& startReport,
        IRemoteStorageController& remoteSave)
        : _states(states),
          _loadingScreen(loadingScreen),
          _assets(assets),
          _configs(configs),
          _initializers(initializers),
          _profile(profile),
          _preferences(preferences),
          _energySave(energySave),
          _startReport(startReport),
          _remoteSave(remoteSave) {}

    Task<> OnEnterAsync(CancellationToken token);

private:
    void OnQuit();
    void Save();

    GameStateMachine& _states;
    LoadingScreen& _loadingScreen;
    AssetProvider& _assets;
    GameConfigs& _configs;
    AsyncInitializableHelper& _initializers;
    PlayerProfileService& _profile;
    Preferences& _preferences;
    EnergySaveService& _energySave;
    AnalyticsInitializationListener& _startReport;
    IRemoteStorageController& _remoteSave;
    Subscription _paused, _quitting;
};

} // namespace Client
