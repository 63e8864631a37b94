/*
 * Declares the state between InitializeState and LoadMissionState. It has no data of its own, only
 * references to services that must outlive it, so entering it again at a restart runs the same
 * steps from the beginning.
 */
#pragma once

#include "framework/flow/game_state_machine.h"

namespace Vantor {
class LoadingScreen;
class PlayerProfileService;
class UpdateActionsController;
} // namespace Vantor

namespace Client {

// References need no more than these names; the .cpp includes the full types.
class AnalyticsInitializationListener;
class AnalyticsManager;
class PaymentGroupController;
class PrivacyController;

// Gives the player's save to the services of the whole game. Entered at the start, and again at every full restart.
class LoadProfileState : public IGameState {
public:
    LoadProfileState(GameStateMachine& states, LoadingScreen& loadingScreen, PlayerProfileService& profile,
        UpdateActionsController& updateActions, PaymentGroupController& paymentGroups,
        AnalyticsInitializationListener& startReport, PrivacyController& privacy, const AnalyticsManager& analytics)
        : _states(states),
          _loadingScreen(loadingScreen),
          _profile(profile),
          _updateActions(updateActions),
          _paymentGroups(paymentGroups),
          _startReport(startReport),
          _privacy(privacy),
          _analytics(analytics) {}

    Task<> OnEnterAsync(CancellationToken token);

private:
    // Called back from the privacy step, and const because it changes nothing here: it logs
    // confirmed or declined.
    void ConfirmIdfa(bool isConfirmed) const;

    GameStateMachine& _states;
    LoadingScreen& _loadingScreen;
    PlayerProfileService& _profile;
    UpdateActionsController& _updateActions;
    PaymentGroupController& _paymentGroups;
    AnalyticsInitializationListener& _startReport;
    PrivacyController& _privacy;
    const AnalyticsManager& _analytics;
};

} // namespace Client
