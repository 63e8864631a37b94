/*
 * Dates are counted in ticks of 100 nanoseconds from the start of year 1, and the tests check this
 * count against text, calendar days, seconds and local time. Date parses the expected values, so
 * most checks also depend on Parse. Results beyond either end of the range stop at the first or
 * last tick.
 */
#include "base/time/date_time.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <limits>

using namespace Vantor;

namespace {

DateTime Date(std::string_view text) { return DateTime::Parse(text).value(); }

} // namespace

TEST(DateTime, CountsFromYearOne) {
    EXPECT_EQ(Date("0001-01-01 00:00:00").Ticks(), 0);
    EXPECT_EQ(Date("1970-01-01 00:00:00").Ticks(), DateTime::UnixStart);
    EXPECT_EQ(Date("2024-02-29 12:30:15").Ticks(), 638'448'066'150'000'000);
    EXPECT_EQ(Date("2024-02-29 12:30:15").UnixSeconds(), 1'709'209'815);
    // End is exclusive: the last full second starts one second before it.
    EXPECT_EQ(Date("9999-12-31 23:59:59").Ticks(), DateTime::End - DateTime::TicksPerSecond);
}

TEST(DateTime, TextGoesByPatternBothWays) {
    const DateTime date = Date("0987-06-05 04:03:02");
    for (const auto& [pattern, text] :
        {std::pair("dd.MM.yyyy", "05.06.0987"), {"MM/dd/yyyy HH:mm:ss", "06/05/0987 04:03:02"},
            {"yyyy-MM-ddTHH:mm:ssZ", "0987-06-05T04:03:02Z"}, {"HHmm", "0403"}, {"", ""}}) {
        EXPECT_EQ(ToText(date, pattern), text);
        EXPECT_TRUE(DateTime::Parse(text, pattern)) << text;
    }
    // Fields the pattern leaves out become zero, here the time of day.
    EXPECT_EQ(DateTime::Parse("31.12.2023", "dd.MM.yyyy"), Date("2023-12-31 00:00:00"));

    // "2023-1-01 00:00:000" has the right length but misplaced digits, and "+1" would pass a
    // number parser that accepts signs.
    for (const char* text :
        {"", "2023-02-29 00:00:00", "2023-13-01 00:00:00", "2023-00-01 00:00:00", "0000-01-01 00:00:00",
            "2023-01-01 24:00:00", "2023-01-01 00:60:00", "2023-01-01 00:00:60", "2023-01-01 00:00:0",
            "2023-01-01 00:00:00 ", "2023-1-01 00:00:000", "2023-01-01T00:00:00", "2023-01-+1 00:00:00"})
        EXPECT_FALSE(DateTime::Parse(text)) << text;
}

TEST(DateTime, DaysTurnAtMidnight) {
    // The very last tick of the day. 2024 is a leap year, so 29 February comes next.
    const DateTime last = DateTime(Date("2024-02-28 23:59:59").Ticks() + DateTime::TicksPerSecond - 1);
    EXPECT_EQ(last.Date(), Date("2024-02-28 00:00:00"));
    EXPECT_EQ(last.TimeOfDay(), DateTime::TicksPerDay - 1);
    EXPECT_EQ(last.NextMidnight(), Date("2024-02-29 00:00:00"));
    EXPECT_EQ(last.NextMidnight().NextMidnight(), Date("2024-03-01 00:00:00"));
    EXPECT_EQ(last.Weekday(), DayOfWeek::Wednesday);
    EXPECT_EQ(last.NextMidnight().Weekday(), DayOfWeek::Thursday);
    EXPECT_EQ(DateTime().Weekday(), DayOfWeek::Monday);
}

TEST(DateTime, DistancesAreSecondsAndStopAtTheEnds) {
    const DateTime date = Date("2030-05-01 12:00:00");
    // One day, one hour, one minute and 1.5 seconds: 86400 + 3600 + 60 + 1.5.
    EXPECT_EQ(date.PlusSeconds(90'061.5).SecondsSince(date), 90'061.5);
    EXPECT_EQ(date.PlusSeconds(-0.0000001).Ticks(), date.Ticks() - 1);
    EXPECT_EQ(date.PlusSeconds(-1e300), DateTime());
    EXPECT_EQ(date.PlusSeconds(std::numeric_limits<double>::infinity()).Ticks(), DateTime::End - 1);
    EXPECT_EQ(DateTime(std::numeric_limits<std::int64_t>::min()), DateTime());
    EXPECT_EQ(ToText(DateTime(std::numeric_limits<std::int64_t>::max()).NextMidnight()), "9999-12-31 23:59:59");
}

TEST(DateTime, LocalTimeFollowsTheDevicesZone) {
    const char* before = std::getenv("TZ");
    // Copied, because setenv may invalidate the text that getenv returned.
    const std::string zone = before ? before : "";
    // The rule is spelled out, so no zone database is needed: five hours behind UTC in winter,
    // four in summer.
    setenv("TZ", "EST5EDT,M3.2.0,M11.1.0", 1);
    tzset();
    EXPECT_EQ(Date("2024-01-01 02:00:00").ToLocal(), Date("2023-12-31 21:00:00"));
    EXPECT_EQ(Date("2024-07-01 02:00:00").ToLocal(), Date("2024-06-30 22:00:00"));
    // An empty TZ differs from an unset one, so the variable is removed if it was not there
    // before.
    before ? setenv("TZ", zone.c_str(), 1) : unsetenv("TZ");
    tzset();
}
