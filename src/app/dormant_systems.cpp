// The systems of timed events and of seasons. The game has neither, and does not add them.
#include "app/mission_ecs_installer.h"
#include "base/time/game_clock.h"
#include "ecs/systems/features.h"
#include "game/events/lifecycle/event_clock_systems.h"
#include "game/events/lifecycle/event_rating_system.h"
#include "hud/events/leaving/show_event_end_window_system.h"
#include "hud/events/start/event_start_screen_popup_system.h"
#include "scene/dormant/visual_events.h"

namespace Client {

void MissionEcsInstaller::AddEventSystems() {
    Add<ShowEventEndWindowSystem, EventStateSystem, EventTimeSystem, EventRatingSystem>(QEcs::Feature::Logic);
    Add<EventStartScreenPopupSystemTimer, EventStartScreenPopupSystem>(QEcs::Feature::Logic);
}

void MissionEcsInstaller::AddVisualEventSystems() { Add<VisualEventsSystem>(QEcs::Feature::Visual); }

} // namespace Client
