#pragma once

#include "base/time/date_time.h"
#include "base/time/game_clock.h"

namespace Vantor {

// The device's clock, unless somebody who tries out the game has moved it to another moment.
class GameClock : public IGameClock {
public:
    DateTime GetDateTimeUTC() const override;

    // The whole game takes this for the present moment, and time goes on from there. Without one the device's clock
    // holds again.
    void SetOverrideTime(std::optional<DateTime> utc);

private:
    std::int64_t _ticksAhead = 0; // of the device's clock
};

} // namespace Vantor
