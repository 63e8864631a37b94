#pragma once

#include "game/events/event_services.h"

#include <vector>

namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

struct EventDayData;

// Turns the weekly timetable into moments of the game's clock, all in UTC. With an empty timetable there are none, and
// asking for one throws InvalidOperationError.
class EventTimeService : public IEventTimeService {
public:
    EventTimeService(const IGameClock& clock, const IDbContext& configs);

    DateTime CalculateDateTimeStartEvent() const override; // on the first day that day's, even if it has passed
    DateTime CalculateDateTimeEndEvent() const override;   // never in the past
    bool CalculateEventCanBeStarted() const override;
    bool IsEventValid(std::int64_t eventEndDate) const override;

private:
    const std::vector<EventDayData>& Days() const;

    const IGameClock& _clock;
    const std::vector<EventDayData>& _eventTimetable;
};

} // namespace Client
