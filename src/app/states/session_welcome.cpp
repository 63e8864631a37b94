#include "app/states/session_welcome.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "engine/app.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/play_session.h"
#include "game/saving/mission_components.h"
#include "game/world/game_tags.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>

namespace Client {

void SessionWelcome::Start() {
    _isStarted = true;
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) {
        if (isPaused && _isAbsenceMeasured) _game.Set<CMissionLastKnownActiveTime>(_clock.GetDateTimeUTC());
    });
    _sessionStarted = _session.Started.Subscribe([this](bool isFirst) {
        _flow = {};
        WelcomeAsync(isFirst, _flow.Token()).Forget();
    });
}

void SessionWelcome::Stop() {
    _isStarted = false;
    _paused = {};
    _sessionStarted = {};
    _flow.Cancel();
}

Task<> SessionWelcome::WelcomeAsync(bool isFirst, CancellationToken token) {
    _isAbsenceMeasured = false;
    if (!isFirst) {
        co_await _loadingScreen.ShowAsync();
        token.ThrowIfCancelled();
        _loadingScreen.Report(1);
        co_await RealDelay(1, token);
    }
    MeasureAbsence();
    _game.SetFlag<CNotifyInFaceCanShow>(true);
    co_await _loadingScreen.HideAsync();
    token.ThrowIfCancelled();
    Log::Info("PlayMissionState.OnSessionStarted");
    try {
        co_await ShowWhatWaitsAsync(token);
    } catch (...) {
        AllowOffers();
        throw;
    }
    AllowOffers();
}

Task<> SessionWelcome::ShowWhatWaitsAsync(CancellationToken token) {
    if (_tags.Has(GameTags::DisableSaving)) co_return;
    co_await WaitUntil([this] { return !HasOffersWaiting(); }, token);
    co_await _screens.WaitForScreenOnTopAsync<IMainScreen>(token);
    _game.SetFlag<CCanNotify>(false);
    co_await _notices.DequeueAllAsync();
    token.ThrowIfCancelled();
    AskForEventStartScreen();
}

bool SessionWelcome::HasOffersWaiting() const {
    return !_game.GetValue<CNotifyScreen>().empty() || !_game.GetValue<CLastChanceToShow>().empty();
}

void SessionWelcome::AllowOffers() {
    if (_isStarted) _game.SetFlag<CCanNotify>(true); // else the context may be the next mission's
}

void SessionWelcome::MeasureAbsence() {
    _isAbsenceMeasured = true;
    const DateTime now = _clock.GetDateTimeUTC();
    const DateTime lastSeen = _game.GetDateTime<CMissionLastKnownActiveTime>(now);
    const auto seconds = static_cast<float>(std::max(0.0, now.SecondsSince(lastSeen)));
    Log::Info("Offline user time {0}", seconds);
    _game.Set<CMissionOfflineUserSec>(seconds);
}

void SessionWelcome::AskForEventStartScreen() {
    if (!_tags.Has(GameTags::Visibility::Events) || _game.Has<CEventScreenWasShown>()) return;
    QEcs::Entity* event = _game.AllOf<CEvent, CEventState, CEventData>().First();
    if (event && event->GetValue<CEventState>() == EventState::EventNotRunning)
        event->SetFlag<CEventNeedPopupStartScreen>(true);
}

} // namespace Client
