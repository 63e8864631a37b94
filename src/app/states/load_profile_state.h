#pragma once

#include "framework/flow/game_state_machine.h"

namespace Vantor {
class GameTagsModel;
class LoadingScreen;
class PlayerProfileService;
class UpdateActionsController;
} // namespace Vantor

namespace Client {

// Gives the player's save to the services of the whole game. Entered at the start, and again at every full restart.
class LoadProfileState : public IGameState {
public:
    LoadProfileState(GameStateMachine& states, LoadingScreen& loadingScreen, PlayerProfileService& profile,
        UpdateActionsController& updateActions, GameTagsModel& tags)
        : _states(states),
          _loadingScreen(loadingScreen),
          _profile(profile),
          _updateActions(updateActions),
          _tags(tags) {}

    Task<> OnEnterAsync(CancellationToken token);

private:
    GameStateMachine& _states;
    LoadingScreen& _loadingScreen;
    PlayerProfileService& _profile;
    UpdateActionsController& _updateActions;
    GameTagsModel& _tags;
};

} // namespace Client
