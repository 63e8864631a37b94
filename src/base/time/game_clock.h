#pragma once

#include "base/namespace.h"

namespace Vantor {

class DateTime;

// The date and time that the game goes by. Days, offers, timers that run while the game is closed: whoever needs to
// know the present moment asks here, so that the whole game can be tried out at another one.
class IGameClock {
public:
    virtual ~IGameClock() = default;
    virtual DateTime GetDateTimeUTC() const = 0;
};

} // namespace Vantor
