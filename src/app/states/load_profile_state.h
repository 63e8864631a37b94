#pragma once

#include "framework/flow/game_state_machine.h"

namespace Vantor {
class LoadingScreen;
class PlayerProfileService;
class UpdateActionsController;
} // namespace Vantor

namespace Client {

class PaymentGroupController;

// Gives the player's save to the services of the whole game. Entered at the start, and again at every full restart.
class LoadProfileState : public IGameState {
public:
    LoadProfileState(GameStateMachine& states, LoadingScreen& loadingScreen, PlayerProfileService& profile,
        UpdateActionsController& updateActions, PaymentGroupController& paymentGroups)
        : _states(states),
          _loadingScreen(loadingScreen),
          _profile(profile),
          _updateActions(updateActions),
          _paymentGroups(paymentGroups) {}

    Task<> OnEnterAsync(CancellationToken token);

private:
    GameStateMachine& _states;
    LoadingScreen& _loadingScreen;
    PlayerProfileService& _profile;
    UpdateActionsController& _updateActions;
    PaymentGroupController& _paymentGroups;
};

} // namespace Client
