#include "app/initialize_state.h"

#include "app/load_profile_state.h"
#include "base/files/preferences.h"
#include "data/save/player_profile_service.h"
#include "engine/app.h"
#include "framework/assets/asset_provider.h"
#include "framework/assets/game_configs.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/loading_screen.h"

using Engine::App;

namespace Client {

Task<> InitializeState::OnEnterAsync(CancellationToken token) {
    co_await _loadingScreen.ShowAsync();
    _quitting = App::Quitting.Subscribe([this] { Save(); });
    _paused = App::Paused.Subscribe([this](bool isPaused) {
        if (isPaused) Save();
    });

    co_await _assets.InitializeAsync(token);
    _loadingScreen.Report(0.1f);
    co_await _configs.LoadDataAsync();
    _loadingScreen.Report(0.2f);
    co_await _initializers.InitializeAsync(token);
    _profile.ReadLocalFile();
    co_await _states.EnterAsync<LoadProfileState>(token);
}

// The system may end a paused program without another word, so everything has to be on the disk when this returns.
void InitializeState::Save() {
    _profile.Save(false);
    _profile.Flush();
    _preferences.Save();
}

} // namespace Client
