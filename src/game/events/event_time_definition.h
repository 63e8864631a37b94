#pragma once

#include "base/text/format.h"
#include "base/time/date_time.h"
#include "core/types/enums.h"
#include "core/values/db_entity_id.h"
#include "game/events/event_state.h"

#include <vector>

namespace Client {

// A day on which the event can be played: with EventStarted from that time on, with EventEnded up to it, and otherwise
// all day.
struct EventDayData {
    Vantor::DayOfWeek DayOfWeek = DayOfWeek::Sunday;
    Client::EventState EventState = EventState::None;
    std::int64_t TimeTicks = 0; // since midnight, UTC
};

inline std::string ToText(const EventDayData& day) {
    return Text::Format("[DayOfWeek={0}\nEventState = {1}]", Enums::Name(day.DayOfWeek), Enums::Name(day.EventState));
}

// When in each week the event takes place, from its first day to its last.
struct EventTimeDefinition : IDbEntity {
    EventTimeDefinition() { Id = DbEntityId::Single(); }

    std::vector<EventDayData> EventTimetable;
};

} // namespace Client
