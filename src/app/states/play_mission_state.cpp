/*
 * Plays one mission. OnEnterAsync runs three parts in turn: PrepareAsync starts the systems behind
 * the loading screen and shows the main screen, HandOverAsync hides the loading screen and starts
 * the tutorial, and StartSessionAsync starts what can follow. They share the token of _entering,
 * which OnExitAsync cancels first, so that a start still under way ends at its next check.
 * StartSystems and StopSystems form a pair and also switch saving on and off.
 */
#include "app/states/play_mission_state.h"

#include "activities/activities_controller.h"
#include "analytics/counters/initialization_listener.h"
#include "app/states/session_welcome.h"
#include "base/log.h"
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
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "framework/flow/loading_screen.h"
#include "framework/sound/sound_service.h"
#include "framework/state/game_tags_model.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/missions/mission_map.h"
#include "game/missions/play_session.h"
#include "game/missions/tutorial_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/location_definition.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/global_consts_definition.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"
#include "scene/ocean/ocean_controller.h"
#include "services/reminders/notifications_controller.h"
#include "shop/bank/items/bank_item_view_factory.h"
#include "ui/locker/screen_lock.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

namespace Client {

namespace {

constexpr QEcs::FeatureId MissionFeatures[] = {QEcs::Feature::Global, QEcs::Feature::Logic, QEcs::Feature::Visual};
constexpr int FirstMissionWithEvents = 5;

} // namespace

Task<> PlayMissionState::OnEnterAsync(CancellationToken token) {
    // Ends with the caller's token, with the mission, or by OnExitAsync.
    _entering = CancellationSource::Linked(token, _mission.Lifetime());
    using State = PlayMissionState;
    for (const auto part : {&State::PrepareAsync, &State::HandOverAsync, &State::StartSessionAsync}) {
        try {
            co_await (this->*part)(_entering.Token());
        } catch (...) {
            // Three cases: the caller's cancellation goes on to the caller, leaving the state ends
            // quietly, and a real error is judged by the main screen below.
            token.ThrowIfCancelled();
            if (_entering.IsCancelled()) co_return; // the state has been left, and the loading screen is the next one's
            // A handler cannot co_await, so the hiding is only started.
            Get<LoadingScreen>().HideAsync().Forget();
            // Without the main screen there is nothing to play with, and the error goes up. With
            // it, the loop goes on to the next part: if QuestsController fails in PrepareAsync,
            // HandOverAsync still runs.
            if (!Get<ScreenManager>().IsInStack<IMainScreen>()) throw;
            Log::Exception("Starting to play"); // which the player can do without the rest of this part
        }
    }
}

Task<> PlayMissionState::PrepareAsync(CancellationToken token) {
    co_await Get<OceanController>().SetOceanColorAsync(Get<CoreModel>().CurrentMissionDef()->OceanColor);
    // The call before takes no token, so a cancellation during it shows only here.
    token.ThrowIfCancelled();
    Get<NotificationsController>().SetEnabled(true);
    Get<GameTagsModel>().Set(GameTags::GoingToNewFarm, false);
    Get<SoundService>().PlayMusic("Main_Theme", true);
    Get<LocationAdaptiveItemsService>().InitAllLocationAdaptiveData();
    co_await Get<IMissionMap>().PrewarmAsync(token);
    token.ThrowIfCancelled();
    StartSystems();

    co_await Get<FinanceProcessor>().InitializeAsync(token);
    Get<AnalyticsInitializationListener>().Trigger("FinanceProcessor");
    co_await Get<UpdateActionsController>().ExecuteAfterMissionLoadedAsync(token);
    token.ThrowIfCancelled();
    // Still behind the loading screen, which covers this wait.
    co_await WaitForVideoAsync(token);
    co_await Get<ScreenManager>().ShowAsync<IMainScreen>();
    token.ThrowIfCancelled();
    Get<QuestsController>().Start();
    Get<ActivitiesController>().Start();
}

Task<> PlayMissionState::HandOverAsync(CancellationToken token) {
    // Held in the coroutine across each co_await until this part ends, be it by an error.
    const ScreenLock lock(Get<ScreenLocker>(), ScreenLockTag("PlayMissionState.Start"));
    const Task<> hidden = Get<LoadingScreen>().HideAsync();
    co_await Get<ITutorialController>().StartAsync(); // in the same frame: the camera may begin elsewhere
    co_await hidden;
    token.ThrowIfCancelled();
    Get<AnalyticsInitializationListener>().Trigger("TutorialController");
    RevealEventsWhenDue();
}

Task<> PlayMissionState::StartSessionAsync(CancellationToken token) {
    Get<SessionWelcome>().Start();
    Get<PlaySession>().Start();
    // Not awaited: it goes on after the start is over, until its list is done or the token is
    // cancelled.
    LoadAheadAsync(token).Forget();
    Get<QuestHelperController>().Start();
    // This is no coroutine: all of it runs within the call, which stands inside the try of
    // OnEnterAsync, so its errors are caught there as well.
    return {};
}

// What the player will open sooner or later, one thing a frame, and none in a frame in which a window comes or goes.
Task<> PlayMissionState::LoadAheadAsync(CancellationToken token) {
    co_await Get<BankItemViewFactory>().PrewarmAsync(token);
    for (const std::string& address : Engine::Assets::WithLabel(Engine::Template::Folders, "Ahead")) {
        co_await NextFrame(token);
        co_await Get<ScreenManager>().WaitForAllAnimAsync(token);
        token.ThrowIfCancelled();
        co_await Get<AssetProvider>().LoadAsync<Engine::Template>(address);
    }
}

Task<> PlayMissionState::OnExitAsync(CancellationToken) {
    _entering.Cancel();
    Get<NotificationsController>().SetEnabled(false);
    Get<SessionWelcome>().Stop();
    Get<QuestHelperController>().Stop();
    Get<SoundService>().StopMusic();
    Get<ITutorialController>().StopAsync().Forget();
    StopSystems();
    return Get<ScreenManager>().HideAllScreensAsync<IMainScreen>();
}

void PlayMissionState::StartSystems() {
    auto& runner = Get<QEcs::EcsRunner>();
    for (const QEcs::FeatureId& feature : MissionFeatures) runner.Start(feature);
    // Unpaused only when all three features are started, so none runs without the others; saving
    // is allowed last.
    runner.SetPaused(false);
    Get<QEcs::GameContext>().SetFlag<CCanNotify>(true);
    Get<GameTagsModel>().Set(GameTags::DisableSaving, false);
}

void PlayMissionState::StopSystems() {
    Get<GameTagsModel>().Set(GameTags::DisableSaving, true); // the entities are about to go
    auto& runner = Get<QEcs::EcsRunner>();
    // Paused first, so that nothing runs while one feature after another is stopped.
    runner.SetPaused(true);
    for (const QEcs::FeatureId& feature : MissionFeatures) runner.Stop(feature);
}

// So that what costs a video can be had from the first moment. It is not worth more than a few seconds.
Task<> PlayMissionState::WaitForVideoAsync(const CancellationToken& token) {
    // A moment, not a span: with a timeout of 5, a wait begun at 100 ends at 105 at the latest.
    const double end = Clock::Real() + Get<IDbContext>().Unique<GlobalConstsDefinition>()->WaitAdsTimeout;
    const PricePtr video = std::make_shared<RewardedVideoPrice>();
    const FinanceProcessor& finance = Get<FinanceProcessor>();
    // The wait outlives this function, so the lambda copies video and end. finance refers to the
    // service itself, not to a local, and can be captured by reference.
    return WaitUntil(
        [=, &finance] { return !Engine::App::IsOnline || finance.IsEnough(video) || Clock::Real() >= end; }, token);
}

void PlayMissionState::RevealEventsWhenDue() {
    const CoreModel& core = Get<CoreModel>();
    const bool isCampaign = core.CurrentLocationDef()->LocationType == LocationType::Campaign;
    // Mission 4 of a campaign shows no events, mission 5 does. The tag is only set here, not taken
    // back.
    if (isCampaign && core.CurMissionNumber() >= FirstMissionWithEvents)
        Get<GameTagsModel>().Set(GameTags::Visibility::Events, true);
}

} // namespace Client
