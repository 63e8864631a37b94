/*
 * Runs the welcome of a play session as one cancellable flow. Each start of a session replaces the
 * token source and launches the flow, which restores the remote save, waits for a quiet moment,
 * shows what has waited and at the end lets offers through again. The flag CCanNotify is the
 * shared gate: the flow shuts it while its own windows follow one another, and AllowOffers opens
 * it unless the token has been cancelled.
 */
#include "app/states/session_welcome.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "bonuses/daily/daily_bonus_controller.h"
#include "bonuses/offline/offline_bonuses_controller.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/quiet_moment.h"
#include "ecs/contexts/game_context.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/play_session.h"
#include "game/missions/timed_window.h"
#include "game/saving/mission_components.h"
#include "game/world/game_tags.h"
#include "hud/events/leaving/event_back_to_campaign_screen.h"
#include "hud/events/leaving/event_finished_screen.h"
#include "hud/events/start/event_start_screen.h"
#include "services/remote/remote_save.h"
#include "shop/offers/last_chance/last_chance_lists.h"
#include "ui/screens/screen_manager.h"

namespace Client {

void SessionWelcome::Start() {
    _sessionStarted = _session.Started.Subscribe([this](bool isFirst) {
        // The new source comes first: AllowOffers does nothing for a cancelled token, and after
        // Stop the old one is cancelled.
        _flow = {};
        AllowOffers(_flow.Token()); // the welcome before may have kept them out
        WelcomeAsync(isFirst, _flow.Token()).Forget();
    });
}

// Unsubscribes before cancelling, so no session can start another welcome in between.
void SessionWelcome::Stop() {
    _sessionStarted = {};
    _flow.Cancel();
}

Task<> SessionWelcome::WelcomeAsync(bool isFirst, CancellationToken token) {
    if (!isFirst) {
        // Only later sessions bring up the loading screen here, and they report it full at once.
        co_await _loadingScreen.ShowAsync();
        token.ThrowIfCancelled();
        _loadingScreen.Report(1);
        co_await RealDelay(1, token);
    }
    Log::Info("Offline user time {0}", _game.GetValue<CMissionOfflineUserSec>());
    co_await _remoteSave.TryRestoreNewSessionAsync(isFirst, token);
    _game.SetFlag<CNotifyInFaceCanShow>(true);
    // Checked after the restore: with an event window open, the notices, the income and the gift
    // are all skipped.
    if (IsEventWindowOpen()) co_return co_await LeaveToEventWindowAsync(token);
    co_await WaitUntil([this] { return !_screens.IsAnimationInProgress<WelcomeBackScreen>(); }, token);
    co_await _loadingScreen.HideAsync();
    token.ThrowIfCancelled();
    Log::Info("PlayMissionState.OnSessionStarted");
    try {
        co_await ShowWhatWaitsAsync(token);
    } catch (...) {
        // A failure may come while CCanNotify is false, so the gate is opened on this path too; a
        // cancelled flow leaves it alone.
        AllowOffers(token);
        throw;
    }
    AllowOffers(token);
}

Task<> SessionWelcome::ShowWhatWaitsAsync(CancellationToken token) {
    if (_tags.Has(GameTags::DisableSaving)) co_return;
    // Both conditions are asked anew each frame and must hold in the same one, since an offer can
    // turn up while the flow waits for quiet.
    while (!_quiet.IsNow() || HasOffersWaiting(_game, _tags)) {
        if (_screens.IsInStack<ITimedWindow>()) _offline.PriceTimeAway();
        co_await NextFrame(token);
    }
    _game.SetFlag<CCanNotify>(false);
    co_await _notices.DequeueAllAsync();
    // DequeueAllAsync takes no token, so a cancellation during it is noticed only here.
    token.ThrowIfCancelled();
    co_await _offline.StartSessionAsync();
    co_await _quiet.WaitAsync(token); // a lesson may have begun when the last window closed
    co_await _daily.TryShowDailyBonusAsync(false);
    token.ThrowIfCancelled();
    co_await _notices.DequeueAllAsync(); // what the gift has brought
    token.ThrowIfCancelled();
    AskForEventStartScreen();
}

// What has waited goes on waiting, for the next session.
Task<> SessionWelcome::LeaveToEventWindowAsync(CancellationToken token) {
    co_await _loadingScreen.HideAsync();
    co_await WaitUntil([this] { return !HasOffersWaiting(_game, _tags); }, token);
    co_await GameDelay(5, token);
    AllowOffers(token);
}

bool SessionWelcome::IsEventWindowOpen() const {
    return _screens.IsInStack<EventStartScreen>() || _screens.IsInStack<EventFinishedScreen>() ||
           _screens.IsInStack<EventBackToCampaignScreen>();
}

void SessionWelcome::AllowOffers(const CancellationToken& token) {
    if (!token.IsCancelled()) _game.SetFlag<CCanNotify>(true); // else the flag is the next welcome's, or mission's
}

void SessionWelcome::AskForEventStartScreen() {
    if (!_tags.Has(GameTags::Visibility::Events) || _game.Has<CEventScreenWasShown>()) return;
    QEcs::Entity* event = _game.AllOf<CEvent, CEventState, CEventData>().First();
    // With no event there is nothing to ask for, and one in any other state than EventNotRunning
    // gets no start screen.
    if (event && event->GetValue<CEventState>() == EventState::EventNotRunning)
        event->SetFlag<CEventNeedPopupStartScreen>(true);
}

} // namespace Client
