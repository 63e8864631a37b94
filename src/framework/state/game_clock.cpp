/*
 * Tells the time as the device's clock plus a fixed offset, so an overridden clock keeps running.
 */
#include "framework/state/game_clock.h"

#include "base/time/clock.h"

namespace Vantor {

DateTime GameClock::GetDateTimeUTC() const { return DateTime(Clock::Utc().Ticks() + _ticksAhead); }

void GameClock::SetOverrideTime(std::optional<DateTime> utc) {
    _ticksAhead = utc ? utc->Ticks() - Clock::Utc().Ticks() : 0;
}

} // namespace Vantor
