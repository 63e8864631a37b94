/*
 * Shows how long the event still runs and enters the campaign on a click. The time is written when
 * the screen opens and again whenever an entity joins the timer group.
 */
#include "hud/events/leaving/event_back_to_campaign_screen.h"

#include "framework/text/time_extensions.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"

namespace Client {

EventBackToCampaignScreen::EventBackToCampaignScreen(GameContext& game, MissionChangeController& change)
    : _change(change), _timers(game.AllOf<CEvent, CEventTime>()) {}

void EventBackToCampaignScreen::OnShow() {
    Listen(View().Click(), [this] { _change.EnterCampaignAsync().Forget(); });
    Listen(_timers.OnEntityAdded, [this](Entity& event, AnyComponent) { ShowTime(event); });
    // The listener hears only of later additions, so an event already in the group is shown here.
    // Without one, the text is left as it is.
    if (const Entity* event = _timers.First()) ShowTime(*event);
}

void EventBackToCampaignScreen::ShowTime(const Entity& event) {
    View().SetTimerText(ToShortLocalizedTime(event.GetValue<CEventTime>()));
}

} // namespace Client
