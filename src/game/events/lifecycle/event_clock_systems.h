#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "base/time/interval.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

// What the passing of time does to the timed event.
namespace Client {

class EventStateController;
class QuietMoment;

// Has the state decided when a mission begins, and moves it on whenever the event's timer has run out.
class EventStateSystem : public System {
public:
    EventStateSystem(GameContext& game, EventStateController& states);

    void Initialize() override;
    void Execute() override;

private:
    EventStateController& _states;
    Group& _events;
};

// Brings the seconds that are left up to date for the windows, once in a second of real time.
class EventTimeSystem : public System {
public:
    EventTimeSystem(GameContext& game, const IGameClock& clock);

    void Initialize() override { Refresh(); }
    void Execute() override;

private:
    void Refresh();

    const IGameClock& _clock;
    Group& _events;
    Interval _everySecond{1};
};

// Lets the player arrive first: the wish for the event's start window becomes a try only after some seconds, and at a
// quiet moment.
class EventStartScreenPopupSystemTimer : public System {
public:
    EventStartScreenPopupSystemTimer(GameContext& game, const IDbContext& configs, const QuietMoment& quiet);

    void Subscribe() override;
    void Initialize() override { _delays = {}; }
    void TearDown() override { _delays.Cancel(); }

private:
    Task<> ProcessAsync(EntityWeakRef event, CancellationToken token);

    const float _delay;
    const QuietMoment& _quiet;
    Group& _wanted;
    CancellationSource _delays;
};

} // namespace Client
