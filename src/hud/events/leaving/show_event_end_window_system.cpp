/*
 * Opens the window for an ended event once and enters the campaign after it. Execute checks its
 * conditions each time it is called and does nothing until the event has ended, notices are
 * allowed, no offers are waiting and the moment is quiet.
 */
#include "hud/events/leaving/show_event_end_window_system.h"

#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/notices/quiet_moment.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"
#include "hud/events/leaving/event_finished_screen.h"
#include "shop/offers/last_chance/last_chance_lists.h"
#include "ui/screens/screen_manager.h"

namespace Client {

ShowEventEndWindowSystem::ShowEventEndWindowSystem(Container& mission, GameContext& game, ScreenManager& screens,
    const QuietMoment& quiet, const GameTagsModel& tags, MissionChangeController& change)
    : _lifetime(mission.Lifetime()), _game(game), _screens(screens), _quiet(quiet), _tags(tags), _change(change) {}

void ShowEventEndWindowSystem::Execute() {
    if (_hasOpened || !_game.Has<CEventEnded>() || !_game.Has<CCanNotify>()) return;
    if (HasOffersWaiting(_game, _tags) || !_quiet.IsNow()) return;
    // Set before the window opens, so that a further Execute while it is up doesn't open another.
    // It isn't cleared again.
    _hasOpened = true;
    OpenWindowAsync().Forget();
}

Task<> ShowEventEndWindowSystem::OpenWindowAsync() {
    // The change of mission has to wait until the window is done, and the wait is bound to the
    // mission's lifetime.
    co_await _screens.ShowAndWaitAsync<EventFinishedScreen>(_lifetime);
    _change.EnterCampaignAsync().Forget();
}

} // namespace Client
