#pragma once

#include "base/tasks/task.h"
#include "ecs/contexts/game_context.h"
#include "game/events/event_state.h"

namespace QEcs {
class EcsContexts;
}
namespace Vantor {
class GameTagsModel;
class IGameClock;
} // namespace Vantor

namespace Client {

class CoreModel;
class FinanceProcessor;
class IEventController;
class IEventTimeService;
class NoticeCollector;
class NoticeController;

// Decides how the timed event stands, sets its timer for the next moment that changes this, and pays its rewards.
class EventStateController {
public:
    EventStateController(QEcs::EcsContexts& contexts, const IEventTimeService& times, IEventController& controller,
        const IGameClock& clock, const CoreModel& core, FinanceProcessor& finance, NoticeController& notices,
        GameTagsModel& tags);

    // Decides afresh. An event whose end has passed is finished first.
    void InitCurrentState();

    // The timer has run out: the one before the event's days, and the one at their end.
    void EventStarted(Entity& event);
    void EventEnded(Entity& event);

    // Sets CEventEnded for a player who is in the location of an event that does not run.
    void CheckForEventEndedInEventLocation();

    // Grants the rewards that wait, chooses the next event, and then presents the notices. After a failure those
    // that have not been granted go on waiting.
    Task<> ReceiveRewardAsync();

private:
    EventState DetermineCurrentState(const Entity& event) const;
    void Enter(Entity& event, EventState state);
    void GrantRewards(NoticeCollector& heldBack);

    QEcs::EcsContexts& _contexts;
    const IEventTimeService& _times;
    IEventController& _controller;
    const IGameClock& _clock;
    const CoreModel& _core;
    FinanceProcessor& _finance;
    NoticeController& _notices;
    GameTagsModel& _tags;
    const Group& _events;
};

} // namespace Client
