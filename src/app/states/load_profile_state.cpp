#include "app/states/load_profile_state.h"

#include "app/states/load_mission_state.h"
#include "data/save/player_profile_service.h"
#include "data/updates/update_actions_controller.h"
#include "framework/flow/loading_screen.h"
#include "shop/payment_groups/payment_group_controller.h"

namespace Client {

Task<> LoadProfileState::OnEnterAsync(CancellationToken token) {
    co_await _updateActions.AfterSaveLoadedAsync(token);
    _profile.Load(LifeTime::Startup);
    _paymentGroups.Init();
    _loadingScreen.Report(0.3f);
    co_await _states.EnterAsync<LoadMissionState>(token);
}

} // namespace Client
