#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/time/date_time.h"

#include <optional>

namespace Vantor {
class IDbContext;
}

namespace Client {

// Tells when the player pays a fresh visit: at the start of every mission, and on coming back to the program after at
// least the constant OfflineMinTimeSec. That is the gap between two frames, so a machine that has slept counts too.
class PlaySession : public ITickable {
public:
    explicit PlaySession(const IDbContext& configs) : _configs(configs) {}

    void Start(); // absences count from the first call on
    void Tick() override;

    Event<bool> Started; // true for the start of a mission, false for a return

private:
    const IDbContext& _configs;
    std::optional<DateTime> _lastFrame; // by the device's clock
    bool _isPaused = false;
    Subscription _paused;
};

} // namespace Client
