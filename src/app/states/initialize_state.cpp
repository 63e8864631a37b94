/*
 * Takes the program from its start to LoadProfileState, one awaited step after the other. The
 * handlers for pause and quitting are set after the video but before the first loading step, and
 * both end in Save. They capture this and are held by members, so they end with the state.
 */
#include "app/states/initialize_state.h"

#include "analytics/counters/initialization_listener.h"
#include "app/states/load_profile_state.h"
#include "base/files/preferences.h"
#include "base/log.h"
#include "data/save/player_profile_service.h"
#include "engine/app.h"
#include "engine/canvas/graphics/video_player.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "framework/assets/game_configs.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/before_app_quit_logic.h"
#include "framework/flow/loading_screen.h"
#include "game/quality/energy_save_service.h"
#include "services/remote/remote_save.h"

namespace Client {

namespace {

Task<> PlayLoadingVideoAsync(CancellationToken token) {
    using namespace Engine;
    constexpr auto address = "LoadingVideo";
    if (!Assets::Has<Template>(address)) co_return;
    const Ref<SceneObject> screen = Copy(Assets::Get<Template>(address));
    screen->SetActive(true);
    // The videos play one after the other, as each is awaited before the next starts.
    for (const Ref<VideoPlayer>& video : screen->FindBelow<VideoPlayer>(Hidden::Skip)) {
        video->Play();
        co_await video->WaitForEndAsync(token);
    }
    Destroy(screen);
}

} // namespace

Task<> InitializeState::OnEnterAsync(CancellationToken token) {
    co_await PlayLoadingVideoAsync(token);
    co_await _loadingScreen.ShowAsync();
    _quitting = Engine::App::Quitting.Subscribe([this] { OnQuit(); });
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) {
        if (isPaused) Save();
    });
    _startReport.Init();
    _energySave.ApplyEnergySavingSettings();

    co_await _assets.InitializeAsync(token);
    // The start shares out the bar: 0.1 and 0.2 here, 0.3 in LoadProfileState, and from there to 1
    // while LoadMissionState loads the scenes.
    _loadingScreen.Report(0.1f);
    co_await _configs.LoadDataAsync();
    _loadingScreen.Report(0.2f);
    co_await _initializers.InitializeAsync(token);
    _profile.ReadLocalFile();
    co_await _remoteSave.TryRestoreAtStartAsync(token);
    co_await _states.EnterAsync<LoadProfileState>(token);
}

void InitializeState::OnQuit() {
    try {
        // The try is around the whole loop: the first that throws keeps the rest from being
        // called, but not the save below, which comes last to take in what they change.
        for (auto* logic : Engine::Scenes::Services()->All<IBeforeAppQuitLogic>()) logic->OnBeforeAppQuitLogic();
    } catch (...) {
        Log::Exception("Before quitting");
    }
    Save();
}

// The system may end a paused program without another word, so everything has to be on the disk when this returns.
void InitializeState::Save() {
    _profile.Save(false);
    _profile.Flush();
    _preferences.Save();
}

} // namespace Client
