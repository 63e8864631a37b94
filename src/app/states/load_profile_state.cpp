/*
 * Runs the steps between reading the save and loading a mission, strictly in turn: updates, the
 * startup part of the save, privacy, payment groups. Each is reported by name when it is done, so
 * the last report tells how far a start has come.
 */
#include "app/states/load_profile_state.h"

#include "analytics/analytics_manager.h"
#include "analytics/counters/initialization_listener.h"
#include "analytics/event_names.h"
#include "analytics/parameters.h"
#include "app/states/load_mission_state.h"
#include "data/save/player_profile_service.h"
#include "data/updates/update_actions_controller.h"
#include "framework/flow/loading_screen.h"
#include "services/consent/privacy_controller.h"
#include "shop/payment_groups/payment_group_controller.h"

namespace Client {

Task<> LoadProfileState::OnEnterAsync(CancellationToken token) {
    co_await _updateActions.AfterSaveLoadedAsync(token);
    _startReport.Trigger("UpdateActionController");
    _profile.Load(LifeTime::Startup);
    _startReport.Trigger("PlayerProfileService: Load 'Startup'");
    // Nothing in this state depends on the answer, which is only logged.
    co_await _privacy.CheckAndShowPrivacyAsync(token, [this](bool isConfirmed) { ConfirmIdfa(isConfirmed); });
    _startReport.Trigger("PrivacyController");
    _paymentGroups.Init();
    _startReport.Trigger("PaymentGroupController");
    _loadingScreen.Report(0.3f);
    co_await _states.EnterAsync<LoadMissionState>(token);
}

void LoadProfileState::ConfirmIdfa(bool isConfirmed) const {
    _analytics.LogEvent(AnalyticsTriggers::Idfa, {ParameterOf<"status">(isConfirmed ? "confirmed" : "declined")});
}

} // namespace Client
