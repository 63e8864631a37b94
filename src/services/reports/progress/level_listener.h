#pragma once

#include "analytics/counters/stored_counters.h"
#include "analytics/triggers.h"

namespace Client {

class AnalyticsManager;
class CoreModel;
class Whereabouts;

// Reports the start of a mission, and in the campaign its end, when the player has never been so far.
class AnalyticsLevelListener : public IMissionTrigger {
public:
    AnalyticsLevelListener(
        const AnalyticsManager& analytics, const Whereabouts& now, const CoreModel& core, Preferences& preferences)
        : _analytics(analytics),
          _now(now),
          _core(core),
          _campaign(preferences, AnalyticsSaveFiles::Level),
          _event(preferences, AnalyticsSaveFiles::Level_Event) {}

    void OnMissionStarted(int missionNumber) override;
    void OnMissionEnded(int missionNumber) override;
    void ClearEventData() override { _event.Clear(); }

private:
    void LogStart(StoredCounters<Counters::LevelData>& reported, int level);

    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
    const CoreModel& _core;
    StoredCounters<Counters::LevelData> _campaign, _event;
};

} // namespace Client
