/*
 * Moves the timed event along while a mission runs. The state system takes a missing CGlobalTimer
 * as the sign that the time is up and hands the event to EventStateController, which sets the next
 * timer. The other two systems copy the time left into CEventTime and turn the wish for the start
 * window into a try.
 */
#include "game/events/lifecycle/event_clock_systems.h"

#include "base/tasks/waits.h"
#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "economy/notices/quiet_moment.h"
#include "ecs/components/timer.h"
#include "game/events/event_components.h"
#include "game/events/lifecycle/event_state_controller.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

EventStateSystem::EventStateSystem(GameContext& game, EventStateController& states)
    : _states(states), _events(game.AllOf<CEvent>()) {}

void EventStateSystem::Initialize() {
    _states.InitCurrentState();
    // This reads the state, so it has to come after InitCurrentState.
    _states.CheckForEventEndedInEventLocation(); // it may have ended on the way to this mission
}

void EventStateSystem::Execute() {
    for (Entity& event : _events) {
        if (event.Has<CGlobalTimer>()) continue;
        // The state is read once, before either call: an event that EventStarted has just opened
        // is not ended in the same pass. RewardNotReceived matches neither branch and waits for
        // the player.
        const EventState state = event.GetValue<CEventState>();
        if (state == EventState::EventNotAvailable) _states.EventStarted(event);
        if (IsOpen(state)) _states.EventEnded(event);
    }
}

EventTimeSystem::EventTimeSystem(GameContext& game, const IGameClock& clock)
    : _clock(clock), _events(game.AllOf<CEvent>()) {}

void EventTimeSystem::Execute() {
    if (_everySecond.HasPassed()) Refresh();
}

void EventTimeSystem::Refresh() {
    for (Entity& event : _events) SetEventTime(event, _clock.GetDateTimeUTC());
}

EventStartScreenPopupSystemTimer::EventStartScreenPopupSystemTimer(
    GameContext& game, const IDbContext& configs, const QuietMoment& quiet)
    : _delay(configs.Unique<GlobalConstsDefinition>()->EventPopupTimeoutSec),
      _quiet(quiet),
      _wanted(game.AllOf<CEvent, CEventNeedPopupStartScreen>()) {}

void EventStartScreenPopupSystemTimer::Subscribe() {
    OnAdded(_wanted, [this](Entity& event) { ProcessAsync(event, _delays.Token()).Forget(); });
}

Task<> EventStartScreenPopupSystemTimer::ProcessAsync(EntityWeakRef event, CancellationToken token) {
    co_await GameDelay(_delay, token);
    co_await _quiet.WaitAsync(token);
    // The entity may be gone after the two waits, hence the weak reference and this check.
    if (!event) co_return;
    event->SetFlag<CEventNeedPopupStartScreen>(false);
    event->SetFlag<CEventTryPopupStartScreen>(true);
}

} // namespace Client
