#include "hud/events/start/event_start_screen_popup_system.h"

#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/notices/notice_controller.h"
#include "game/events/event_components.h"
#include "hud/events/start/event_start_screen.h"
#include "ui/screens/main_screen_mark.h"

namespace Client {

void EventStartScreenPopupSystem::Subscribe() {
    OnAdded(_game.AllOf<CEvent, CEventData, CEventState, CEventTryPopupStartScreen>(),
        [this](Entity& event) { TryShow(event); });
}

void EventStartScreenPopupSystem::TryShow(Entity& event) {
    if (event.GetValue<CEventState>() != EventState::EventNotRunning || _game.Has<CEventScreenWasShown>())
        return event.SetFlag<CEventTryPopupStartScreen>(false);
    if (!_screens.IsOnTop<IMainScreen>() || _notices.IsNoticeVisible() || !_game.Has<CCanNotify>()) return;
    event.SetFlag<CEventTryPopupStartScreen>(false);
    _screens.ShowAsync<EventStartScreen>().Forget();
}

} // namespace Client
