#include "app/states/play_mission_state.h"

#include "app/states/session_welcome.h"
#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "data/updates/update_actions_controller.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/features.h"
#include "engine/app.h"
#include "framework/adaptive/location_adaptive_items_service.h"
#include "framework/flow/loading_screen.h"
#include "framework/sound/sound_service.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/play_session.h"
#include "game/missions/tutorial_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/global_consts_definition.h"
#include "scene/ocean/ocean_controller.h"
#include "ui/locker/screen_lock.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

namespace Client {

namespace {

constexpr QEcs::FeatureId MissionFeatures[] = {QEcs::Feature::Global, QEcs::Feature::Logic, QEcs::Feature::Visual};
constexpr int FirstMissionWithEvents = 5;

} // namespace

PlayMissionState::PlayMissionState(Container& mission, const IDbContext& configs, const CoreModel& core,
    GameTagsModel& tags, OceanController& ocean, SoundService& sounds, LocationAdaptiveItemsService& adaptiveItems,
    QEcs::EcsRunner& runner, QEcs::GameContext& game, FinanceProcessor& finance, UpdateActionsController& updateActions,
    ScreenManager& screens, const LazyBinding<ScreenLocker>& locker, LoadingScreen& loadingScreen, PlaySession& session,
    SessionWelcome& welcome)
    : _mission(mission),
      _configs(configs),
      _core(core),
      _tags(tags),
      _ocean(ocean),
      _sounds(sounds),
      _adaptiveItems(adaptiveItems),
      _runner(runner),
      _game(game),
      _finance(finance),
      _updateActions(updateActions),
      _screens(screens),
      _locker(locker),
      _loadingScreen(loadingScreen),
      _session(session),
      _welcome(welcome) {}

Task<> PlayMissionState::OnEnterAsync(CancellationToken token) {
    _entering = CancellationSource::Linked(token, _mission.Lifetime());
    try {
        co_await PrepareAsync(_entering.Token());
        co_await HandOverAsync(_entering.Token());
    } catch (...) {
        token.ThrowIfCancelled();
        if (_entering.IsCancelled()) co_return; // the state has been left, and the loading screen is the next one's
        _loadingScreen.HideAsync().Forget();
        throw;
    }
}

Task<> PlayMissionState::PrepareAsync(CancellationToken token) {
    co_await _ocean.SetOceanColorAsync(_core.CurrentMissionDef()->OceanColor);
    token.ThrowIfCancelled();
    _tags.Set(GameTags::GoingToNewFarm, false);
    _sounds.PlayMusic("Main_Theme", true);
    _adaptiveItems.InitAllLocationAdaptiveData();

    for (const QEcs::FeatureId& feature : MissionFeatures) _runner.Start(feature);
    _runner.SetPaused(false);
    _game.SetFlag<CCanNotify>(true);
    _tags.Set(GameTags::DisableSaving, false);

    co_await _finance.InitializeAsync(token);
    token.ThrowIfCancelled();
    co_await _updateActions.ExecuteAfterMissionLoadedAsync(token);
    co_await WaitForVideoAsync(token);
    if (_screens.GetScreen<IMainScreen>()) co_await _screens.ShowAsync<IMainScreen>();
    token.ThrowIfCancelled();
}

// So that what costs a video can be had from the first moment. It is not worth more than a few seconds.
Task<> PlayMissionState::WaitForVideoAsync(const CancellationToken& token) const {
    const double end = Clock::Real() + _configs.Unique<GlobalConstsDefinition>()->WaitAdsTimeout;
    const PricePtr video = std::make_shared<RewardedVideoPrice>();
    return WaitUntil(
        [=, this] { return !Engine::App::IsOnline || _finance.IsEnough(video) || Clock::Real() >= end; }, token);
}

Task<> PlayMissionState::HandOverAsync(CancellationToken token) {
    {
        const ScreenLock lock(_locker, ScreenLockTag("PlayMissionState.Start"));
        co_await _loadingScreen.HideAsync();
        token.ThrowIfCancelled();
        if (auto* tutorial = _mission.TryGet<ITutorialController>()) co_await tutorial->StartAsync();
        token.ThrowIfCancelled();
        const bool isCampaign = _core.CurrentLocationDef()->LocationType == LocationType::Campaign;
        if (isCampaign && _core.CurMissionNumber() >= FirstMissionWithEvents)
            _tags.Set(GameTags::Visibility::Events, true);
    }
    _welcome.Start();
    _session.Start();
}

Task<> PlayMissionState::OnExitAsync(CancellationToken) {
    _entering.Cancel();
    _welcome.Stop();
    _sounds.StopMusic();
    if (auto* tutorial = _mission.TryGet<ITutorialController>()) tutorial->StopAsync().Forget();

    _tags.Set(GameTags::DisableSaving, true); // whoever has ended the mission: its entities are about to go
    _runner.SetPaused(true);
    for (const QEcs::FeatureId& feature : MissionFeatures) _runner.Stop(feature);
    return _screens.HideAllScreensAsync<IMainScreen>();
}

} // namespace Client
