#include "hud/events/leaving/show_event_end_window_system.h"

#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/notices/notice_controller.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"
#include "hud/events/leaving/event_finished_screen.h"
#include "shop/offers/last_chance/last_chance_lists.h"
#include "ui/screens/main_screen_mark.h"

namespace Client {

ShowEventEndWindowSystem::ShowEventEndWindowSystem(Container& mission, GameContext& game, ScreenManager& screens,
    const NoticeController& notices, const GameTagsModel& tags, MissionChangeController& change)
    : _lifetime(mission.Lifetime()), _game(game), _screens(screens), _notices(notices), _tags(tags), _change(change) {}

void ShowEventEndWindowSystem::Execute() {
    if (_hasOpened || !_game.Has<CEventEnded>() || !IsPlayerFree()) return;
    _hasOpened = true;
    OpenWindowAsync().Forget();
}

bool ShowEventEndWindowSystem::IsPlayerFree() const {
    return _game.Has<CCanNotify>() && !HasOffersWaiting(_game, _tags) && !_notices.IsNoticeVisible() &&
           _screens.IsOnTop<IMainScreen>() && !_screens.IsAnyAnimInProgress();
}

Task<> ShowEventEndWindowSystem::OpenWindowAsync() {
    co_await _screens.ShowAndWaitAsync<EventFinishedScreen>(_lifetime);
    _change.EnterCampaignAsync().Forget();
}

} // namespace Client
