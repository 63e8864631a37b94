#pragma once

#include "base/namespace.h"

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Vantor {

enum class DayOfWeek { Sunday, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday };

// A date and time of day between the years 1 and 9999, in UTC unless a name says otherwise. It counts ticks of 100
// nanoseconds since the first of January of year 1, and so it is stored. Moments beyond the range stop at its ends.
class DateTime {
public:
    static constexpr std::int64_t TicksPerSecond = 10'000'000;
    static constexpr std::int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr std::int64_t TicksPerDay = 24 * 60 * TicksPerMinute;
    static constexpr std::int64_t UnixStart = 719'162 * TicksPerDay; // the first of January 1970
    static constexpr std::int64_t End = 3'652'059 * TicksPerDay;     // the first of January 10000

    constexpr DateTime() = default;
    constexpr explicit DateTime(std::int64_t ticks) : _ticks(ticks < 0 ? 0 : ticks < End ? ticks : End - 1) {}

    // Reads a text that has exactly the form of the pattern (see ToText) and names a day that exists.
    static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern = "yyyy-MM-dd HH:mm:ss");

    constexpr std::int64_t Ticks() const { return _ticks; }
    std::int64_t UnixSeconds() const; // whole seconds since 1970

    // The day
    DateTime Date() const { return DateTime(_ticks - TimeOfDay()); } // its first moment
    DateTime NextMidnight() const { return DateTime(_ticks - TimeOfDay() + TicksPerDay); }
    std::int64_t TimeOfDay() const { return _ticks % TicksPerDay; } // ticks since midnight
    DayOfWeek Weekday() const;

    // Distances
    double SecondsSince(DateTime earlier) const;
    DateTime PlusSeconds(double seconds) const;

    // What the device's own calendar and clock show at this moment.
    DateTime ToLocal() const;

    auto operator<=>(const DateTime&) const = default;

private:
    std::int64_t _ticks = 0;
};

// Patterns are made of yyyy, MM, dd, HH, mm and ss; every other character stands for itself.
std::string ToText(DateTime date, std::string_view pattern = "yyyy-MM-dd HH:mm:ss");

} // namespace Vantor
