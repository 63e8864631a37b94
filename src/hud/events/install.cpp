/*
 * Binds what the live event needs into the mission's container: the controller and the time
 * service behind their interfaces, EventPrizes as itself, and the screens for start, progress, end
 * and return. Nothing is shown here; the screens are only made known.
 */
#include "base/time/game_clock.h"
#include "game/events/lifecycle/event_controller.h"
#include "game/events/lifecycle/event_time_service.h"
#include "hud/events/leaving/event_back_to_campaign_screen.h"
#include "hud/events/leaving/event_finished_screen.h"
#include "hud/events/progress/event_process_screen.h"
#include "hud/events/start/event_start_screen.h"
#include "hud/floor.h"

namespace Client {

void InstallLiveEvents(Container& mission) {
    mission.Bind<EventController>().As<IEventController>();
    mission.Bind<EventTimeService>().As<IEventTimeService>();
    mission.Bind<EventPrizes>().AsSelf();
    BindScreen<EventStartScreen>(mission);
    BindScreen<EventProcessScreen>(mission);
    BindScreen<EventFinishedScreen>(mission);
    BindScreen<EventBackToCampaignScreen>(mission);
}

} // namespace Client
