/*
 * Decides the state from stored facts and not from the state before: the rewards that wait, the
 * stored end, the timetable and the current location. Enter then sets the timer that fits the
 * result, and when it runs out EventStateSystem calls EventStarted or EventEnded, which decide
 * again. Rewards block this cycle until ReceiveRewardAsync has granted them, after which the next
 * location is drawn.
 */
#include "game/events/lifecycle/event_state_controller.h"

#include "base/time/game_clock.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/ecs_contexts.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/events/event_services.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"

#include <exception>

namespace Client {

EventStateController::EventStateController(QEcs::EcsContexts& contexts, const IEventTimeService& times,
    IEventController& controller, const IGameClock& clock, const CoreModel& core, FinanceProcessor& finance,
    NoticeController& notices, GameTagsModel& tags)
    : _contexts(contexts),
      _times(times),
      _controller(controller),
      _clock(clock),
      _core(core),
      _finance(finance),
      _notices(notices),
      _tags(tags),
      _events(contexts.Game.AllOf<CEvent>()) {}

// The state

void EventStateController::InitCurrentState() {
    Entity* event = _events.First();
    if (!event) return;
    // FinishEvent clears the end and may leave rewards, so the state has to be determined a second
    // time. It is then RewardNotReceived, or what the timetable says if nothing was won.
    if (DetermineCurrentState(*event) == EventState::Timeout) _controller.FinishEvent(*event, true);
    Enter(*event, DetermineCurrentState(*event));
}

void EventStateController::EventStarted(Entity& event) {
    // The timetable is asked again, so a timer that runs out too early only leads to another wait.
    Enter(event, _times.CalculateEventCanBeStarted() ? EventState::EventNotRunning : EventState::EventNotAvailable);
}

void EventStateController::EventEnded(Entity& event) {
    // Read first, because InitCurrentState replaces the state.
    const bool isThere = event.GetValue<CEventState>() == EventState::PlayInEvent;
    if (isThere) event.SetFlag<CEventEnded>(true);
    _controller.FinishEvent(event, !isThere); // else the location is forgotten when the player leaves it
    InitCurrentState();
}

void EventStateController::CheckForEventEndedInEventLocation() {
    Entity* event = _events.First();
    if (event && _core.CurrentLocationDef()->LocationType == LocationType::Event &&
        IsOver(event->GetValue<CEventState>()))
        event->SetFlag<CEventEnded>(true);
}

// The order of the checks matters. Rewards come first, so no new event opens while some still
// wait. A missing end means that the player has not started one, and only a stored end can time
// out. With an end at 18:00 and no rewards, 17:59 in the campaign gives EventStarted, and 18:01
// gives Timeout.
EventState EventStateController::DetermineCurrentState(const Entity& event) const {
    if (!event.GetValue<CEventRewards>().empty()) return EventState::RewardNotReceived;
    const std::optional<std::int64_t> end = event.GetExisting<CEventData>().EndTime;
    if (!end) return _times.CalculateEventCanBeStarted() ? EventState::EventNotRunning : EventState::EventNotAvailable;
    if (!_times.IsEventValid(*end)) return EventState::Timeout;
    const bool isInCampaign = _core.CurrentLocationDef()->LocationType == LocationType::Campaign;
    return isInCampaign ? EventState::EventStarted : EventState::PlayInEvent;
}

// The timer is set before the state, so whoever reacts to the new state finds the new end.
// RewardNotReceived gets no timer, as it ends by the player's action and not by time.
void EventStateController::Enter(Entity& event, EventState state) {
    const DateTime now = _clock.GetDateTimeUTC();
    if (state == EventState::EventNotAvailable) SetGlobalTimer(event, now, _times.CalculateDateTimeStartEvent());
    if (IsOpen(state)) SetGlobalTimer(event, now, _times.CalculateDateTimeEndEvent());
    event.Set<CEventState>(state);
}

// The rewards

// The notices are held back until all is settled: the player may look at an open chest for any time, or quit there.
Task<> EventStateController::ReceiveRewardAsync() {
    const Entity* event = _events.First();
    if (!event || event->GetValue<CEventState>() != EventState::RewardNotReceived) co_return;

    NoticeCollector heldBack;
    // A handler cannot contain co_await, so the exception is kept here and thrown again once the
    // notices of the granted rewards have been shown.
    std::exception_ptr failure;
    try {
        // Saving is off only while rewards are being granted. The hold ends with the try block,
        // before the wait for the notices, so the settled result can be saved while they are open.
        const TagHold notSaving(_tags, GameTags::DisableSaving);
        GrantRewards(heldBack);
    } catch (...) {
        failure = std::current_exception();
    }
    co_await _notices.NotifyEachAsync(std::move(heldBack));
    if (failure) std::rethrow_exception(failure);
}

void EventStateController::GrantRewards(NoticeCollector& heldBack) {
    Entity& event = *_events.First();
    // The shortened list is written back after each reward. If the second of three fails, the
    // second and third still wait, and the first is not given twice.
    for (std::vector<RewardPtr> waiting = event.GetValue<CEventRewards>(); !waiting.empty();) {
        _finance.Give(waiting.front(), heldBack);
        waiting.erase(waiting.begin());
        event.Set<CEventRewards>(waiting);
    }
    // The rewards have to go before InitCurrentState, which would otherwise find RewardNotReceived
    // again.
    event.Remove<CEventRewards>();
    _contexts.Game.Remove<CEventRatingCurrentDefinition>();
    InitCurrentState();
    _controller.GenerateRandomEvent();
}

} // namespace Client
