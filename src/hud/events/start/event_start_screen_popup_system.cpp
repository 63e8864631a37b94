/*
 * Answers the request flag on an event entity by opening the start window, dropping the request or
 * leaving it for later.
 */
#include "hud/events/start/event_start_screen_popup_system.h"

#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/notices/quiet_moment.h"
#include "game/events/event_components.h"
#include "hud/events/start/event_start_screen.h"
#include "ui/screens/screen_manager.h"

namespace Client {

void EventStartScreenPopupSystem::Subscribe() {
    OnAdded(_game.AllOf<CEvent, CEventData, CEventState, CEventTryPopupStartScreen>(),
        [this](Entity& event) { TryShow(event); });
}

void EventStartScreenPopupSystem::TryShow(Entity& event) {
    // The request is dropped for good: the event is past its start or not open yet, or the window
    // has been seen.
    if (event.GetValue<CEventState>() != EventState::EventNotRunning || _game.Has<CEventScreenWasShown>())
        return event.SetFlag<CEventTryPopupStartScreen>(false);
    // The flag stays set here, so that a later change of the event can try again.
    if (!_game.Has<CCanNotify>() || !_quiet.IsNow()) return;
    // Cleared before the window opens, so that the same request cannot open a second one.
    event.SetFlag<CEventTryPopupStartScreen>(false);
    _screens.ShowAsync<EventStartScreen>().Forget();
}

} // namespace Client
