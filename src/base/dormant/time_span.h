#pragma once

#include "base/time/date_time.h"

#include <chrono>

namespace Vantor {

// A later or earlier moment: `now + 2h`, and so also `entity.Change<CLastVisit>(2h)`.
template <class Count, class Unit>
constexpr DateTime operator+(DateTime date, std::chrono::duration<Count, Unit> span) {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, DateTime::TicksPerSecond>>;
    return DateTime(date.Ticks() + std::chrono::round<Ticks>(span).count());
}

} // namespace Vantor
