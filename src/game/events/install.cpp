/*
 * Binds the save model and the state controller themselves, but puts dummies behind
 * IEventController and IEventTimeService, so EventController and EventTimeService take no part
 * here.
 */
#include "base/services/container.h"
#include "base/time/game_clock.h"
#include "game/events/dummy_event_services.h"
#include "game/events/game_event_ecs_model.h"
#include "game/events/lifecycle/event_state_controller.h"
#include "game/floor.h"

namespace Client {

void InstallEvents(Container& mission) {
    mission.Bind<GameEventEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<DummyEventController>().As<IEventController>();
    mission.Bind<EventStateController>().AsSelf();
    mission.Bind<DummyEventTimeService>().As<IEventTimeService>();
}

} // namespace Client
