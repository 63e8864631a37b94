/*
 * Places both days of a season in the year of the moment asked about, then compares.
 */
#include "game/events/visual_event_definition.h"

#include "base/error.h"
#include "base/text/format.h"

#include <algorithm>
#include <chrono>

namespace Client {

namespace {

// Its first moment, in the year of another one.
DateTime DayInYearOf(DateTime moment, int day, int month) {
    namespace calendar = std::chrono;
    if (day < 1 || day > 31 || month < 1 || month > 12)
        throw ArgumentError(Text::Format("There is no day {0} of month {1}", day, month), "day");
    const calendar::sys_days today(
        calendar::days((moment.Date().Ticks() - DateTime::UnixStart) / DateTime::TicksPerDay));
    const calendar::year_month itsMonth = calendar::year_month_day(today).year() / month;
    // April / 31 counts on to 1 May, so the earlier date, 30 April, wins.
    const auto wanted = std::min(calendar::sys_days(itsMonth / day), calendar::sys_days(itsMonth / calendar::last));
    return DateTime(moment.Date().Ticks() + (wanted - today).count() * DateTime::TicksPerDay);
}

} // namespace

bool VisualEventDefinition::IsInRange(DateTime moment) const {
    const DateTime start = DayInYearOf(moment, StartDay, StartMonth);
    const DateTime end = DayInYearOf(moment, EndDay, EndMonth).NextMidnight().PlusSeconds(-1);
    // From 20 December to 10 January the end lies before the start, so one side is enough: 25
    // December passes the first test, 5 January the second.
    return end < start ? start <= moment || moment <= end : start <= moment && moment <= end;
}

} // namespace Client
