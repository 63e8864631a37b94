/*
 * Turns the weekly timetable into moments in UTC. The first entry gives the start and the last one
 * the end, so their order matters, while the question whether the event can be started looks up
 * the entry for today's weekday.
 */
#include "game/events/lifecycle/event_time_service.h"

#include "base/error.h"
#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "game/events/event_time_definition.h"

#include <algorithm>

namespace Client {

namespace {

constexpr int DaysOfAWeek = 7;

// Cuts the seconds off the time of day: 10:15:42 becomes 10:15:00.
std::int64_t WholeMinutesOfDay(std::int64_t ticks) {
    return ticks % DateTime::TicksPerDay - ticks % DateTime::TicksPerMinute;
}

// Today counts as the next one.
DateTime GetNextDate(const EventDayData& day, DateTime now) {
    // Adding a week before the remainder keeps the distance from being negative: from day 5 to day
    // 1 it is (1 - 5 + 7) % 7 = 3 days.
    const int days = (static_cast<int>(day.DayOfWeek) - static_cast<int>(now.Weekday()) + DaysOfAWeek) % DaysOfAWeek;
    return DateTime(now.Date().Ticks() + days * DateTime::TicksPerDay + WholeMinutesOfDay(day.TimeTicks));
}

} // namespace

EventTimeService::EventTimeService(const IGameClock& clock, const IDbContext& configs)
    : _clock(clock), _eventTimetable(configs.Unique<EventTimeDefinition>()->EventTimetable) {}

DateTime EventTimeService::CalculateDateTimeStartEvent() const {
    return GetNextDate(Days().front(), _clock.GetDateTimeUTC());
}

DateTime EventTimeService::CalculateDateTimeEndEvent() const {
    const DateTime now = _clock.GetDateTimeUTC(), end = GetNextDate(Days().back(), now);
    // On the last day, once its time has passed, the date found lies behind now. At 21:00 an end
    // at 20:00 therefore moves to the same weekday of the next week.
    return end < now ? DateTime(end.Ticks() + DaysOfAWeek * DateTime::TicksPerDay) : end;
}

bool EventTimeService::CalculateEventCanBeStarted() const {
    const DateTime now = _clock.GetDateTimeUTC();
    const auto today = std::ranges::find(_eventTimetable, now.Weekday(), &EventDayData::DayOfWeek);
    // A weekday without an entry is closed, and so is every day if the timetable is empty.
    if (today == _eventTimetable.end()) return false;
    switch (today->EventState) {
    case EventState::EventStarted: return WholeMinutesOfDay(now.Ticks()) >= today->TimeTicks;
    case EventState::EventEnded: return now <= GetNextDate(*today, now); // a second later it would run for a week
    default: return true;
    }
}

bool EventTimeService::IsEventValid(std::int64_t eventEndDate) const {
    // The exact end still counts as running, which agrees with CalculateDateTimeEndEvent.
    return _clock.GetDateTimeUTC() <= DateTime(eventEndDate);
}

const std::vector<EventDayData>& EventTimeService::Days() const {
    // Calling front() or back() on an empty vector is undefined, so both date calculations go
    // through this check.
    if (_eventTimetable.empty()) throw InvalidOperationError("The timetable of events is empty");
    return _eventTimetable;
}

} // namespace Client
