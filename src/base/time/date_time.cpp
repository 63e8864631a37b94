/*
 * Converts ticks to and from calendar fields, text, seconds and the device's local time. Parse and
 * ToText walk a pattern with the same NextField, so both understand the same forms. The calendar
 * itself is left to <chrono>, which counts days from 1970, hence the shifts by UnixStart.
 */
#include "base/time/date_time.h"

#include "base/text/numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <ctime>
#include <iterator>

namespace Vantor {

namespace {

// The order is shared with the `values` arrays of Parse and ToText, which are indexed by field.
// Only case tells months (MM) from minutes (mm).
constexpr std::array<std::string_view, 6> Fields = {"yyyy", "MM", "dd", "HH", "mm", "ss"};

// The field that the pattern goes on with; Fields.size() for a character that stands for itself.
std::size_t NextField(std::string_view pattern) {
    std::size_t field = 0;
    while (field < Fields.size() && !pattern.starts_with(Fields[field])) ++field;
    return field;
}

// The time of day comes off first to make the division exact. Otherwise 18:00 on the last day of
// 1969, a quarter of a day before the start, would be cut towards zero and land in 1970.
std::chrono::sys_days ToDays(DateTime date) {
    return std::chrono::sys_days(
        std::chrono::days((date.Ticks() - DateTime::UnixStart - date.TimeOfDay()) / DateTime::TicksPerDay));
}

} // namespace

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern) {
    // What a pattern leaves out keeps these values: "HH:mm" alone gives a time on the first of
    // January of year 1.
    std::array<int, 6> values = {1, 1, 1, 0, 0, 0};
    while (!pattern.empty()) {
        const std::size_t field = NextField(pattern);
        if (field == Fields.size()) {
            if (!text.starts_with(pattern.front())) return {};
            text.remove_prefix(1);
            pattern.remove_prefix(1);
            continue;
        }
        const std::size_t length = Fields[field].size();
        if (text.size() < length) return {};
        // Clears the default, which would otherwise count as a leading digit: "05" for a month
        // would become 105.
        values[field] = 0;
        for (const char digit : text.substr(0, length)) {
            if (digit < '0' || digit > '9') return {};
            values[field] = 10 * values[field] + digit - '0';
        }
        text.remove_prefix(length);
        pattern.remove_prefix(length);
    }
    const auto [year, month, day, hour, minute, second] = values;
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
        std::chrono::day(static_cast<unsigned>(day))};
    // Text left over fails as well, and ok() refuses days such as the 30th of February.
    if (!text.empty() || year < 1 || !date.ok() || hour > 23 || minute > 59 || second > 59) return {};
    const std::int64_t days = std::chrono::sys_days(date).time_since_epoch().count();
    return DateTime(UnixStart + days * TicksPerDay + (hour * 60 + minute) * TicksPerMinute + second * TicksPerSecond);
}

// Each part is divided on its own. Ticks are never negative, so this rounds down before 1970 too:
// half a second before it gives -1, not 0.
std::int64_t DateTime::UnixSeconds() const { return _ticks / TicksPerSecond - UnixStart / TicksPerSecond; }

// Day 0, the first of January of year 1, is a Monday, hence the 1. The first of January 1970 gives
// 719163 % 7 = 4, a Thursday.
DayOfWeek DateTime::Weekday() const { return static_cast<DayOfWeek>((_ticks / TicksPerDay + 1) % 7); }

double DateTime::SecondsSince(DateTime earlier) const {
    return static_cast<double>(_ticks - earlier._ticks) / static_cast<double>(TicksPerSecond);
}

DateTime DateTime::PlusSeconds(double seconds) const {
    const auto ticks = ToInt64(Round(seconds * static_cast<double>(TicksPerSecond)));
    // The clamp keeps the sum within 64 bits; the constructor then stops it at the ends of the
    // range.
    return DateTime(_ticks + std::clamp<std::int64_t>(ticks, -End, End));
}

DateTime DateTime::ToLocal() const {
    const std::time_t moment = UnixSeconds();
    std::tm local = {};
    localtime_r(&moment, &local);
    // The offset is the one valid at that moment, summer time included. The result holds the local
    // reading as its ticks, so its UnixSeconds are shifted by the offset too.
    return DateTime(_ticks + local.tm_gmtoff * TicksPerSecond);
}

std::string ToText(DateTime date, std::string_view pattern) {
    const std::chrono::year_month_day day = ToDays(date);
    const std::int64_t second = date.TimeOfDay() / DateTime::TicksPerSecond;
    const std::array<std::int64_t, 6> values = {static_cast<int>(day.year()), static_cast<unsigned>(day.month()),
        static_cast<unsigned>(day.day()), second / 3600, second / 60 % 60, second % 60};
    std::string text;
    while (!pattern.empty()) {
        const std::size_t field = NextField(pattern);
        if (field == Fields.size()) {
            text += pattern.front();
            pattern.remove_prefix(1);
        } else {
            // The field's own length is the width, so month 5 becomes "05" and year 33 "0033".
            fmt::format_to(std::back_inserter(text), "{:0{}}", values[field], Fields[field].size());
            pattern.remove_prefix(Fields[field].size());
        }
    }
    return text;
}

} // namespace Vantor
