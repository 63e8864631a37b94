#pragma once

#include "analytics/counters/stored_counters.h"
#include "base/event.h"
#include "base/services/service_hooks.h"

namespace Vantor {
class IGameClock;
}

namespace Client {

class AnalyticsManager;
class PlaySession;

// Counts runs, minutes of play and days since the first launch. It reports every run, the first sixty minutes, and each
// new day on which the player comes.
class AnalyticsTimerListener : public ITickable {
public:
    AnalyticsTimerListener(
        const AnalyticsManager& analytics, Preferences& preferences, const IGameClock& clock, PlaySession& session);

    const Counters::TimerData& Data() const { return *_data; }

    void Tick() override;

private:
    void OnSessionStarted();
    void LogLaunch();
    void LogNextDay();

    const AnalyticsManager& _analytics;
    const IGameClock& _clock;
    StoredCounters<Counters::TimerData> _data;
    bool _isPlaying = false; // from the run's first session on
    double _seconds = 0;     // of game time, towards the next minute
    const Subscription _sessionStarted;
};

} // namespace Client
