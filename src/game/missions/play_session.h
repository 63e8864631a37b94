#pragma once

#include "base/event.h"
#include "base/time/date_time.h"

#include <optional>

namespace Vantor {
class IDbContext;
}

namespace Client {

// Tells when the player pays a fresh visit: at the start of every mission, and on coming back to the program after at
// least the constant OfflineMinTimeSec.
class PlaySession {
public:
    explicit PlaySession(const IDbContext& configs) : _configs(configs) {}

    void Start(); // absences count from the first call on

    Event<bool> Started; // true for the start of a mission, false for a return

private:
    void OnPaused(bool isPaused);

    const IDbContext& _configs;
    std::optional<DateTime> _leftAt; // by the device's clock
    std::optional<Subscription> _paused;
};

} // namespace Client
