#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/time/date_time.h"

#include <optional>

namespace Vantor {
class IDbContext;
class IGameClock;
} // namespace Vantor

namespace Client {

// Tells when the player pays a fresh visit: at the start of every mission, and on coming back to the program after time
// away.
class PlaySession : public ITickable {
public:
    PlaySession(const IDbContext& configs, const IGameClock& clock) : _configs(configs), _clock(clock) {}

    void Start(); // absences count from the first call on
    void Tick() override;

    Event<bool> Started; // true for the start of a mission, false for a return

    // What time away is: a gap of at least OfflineMinTimeSec between two frames, so a machine that has slept counts
    // too. The answer is its seconds, or 0 for none. A clock that goes back leaves no gap.
    float TimeAwaySince(DateTime lastFrame) const;
    DateTime ThisFrame() const { return _thisFrame; } // by the game's clock

private:
    const IDbContext& _configs;
    const IGameClock& _clock;
    DateTime _thisFrame;
    std::optional<DateTime> _lastFrame; // in the foreground
    bool _isPaused = false;
    Subscription _paused;
};

} // namespace Client
