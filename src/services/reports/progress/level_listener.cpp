/*
 * Reports mission progress, held back by stored high-water marks so that replayed missions send
 * nothing. Campaign and event missions have separate counters, which lets event data be cleared
 * without touching the campaign's.
 */
#include "services/reports/progress/level_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "base/text/format.h"
#include "game/world/core_model.h"
#include "services/reports/whereabouts.h"

namespace Client {

namespace {

constexpr int MissionsWithOwnEvent = 10;

} // namespace

void AnalyticsLevelListener::OnMissionStarted(int missionNumber) {
    const LocationType location = _core.CurrentLocationDef()->LocationType;
    if (location == LocationType::Campaign) LogStart(_campaign, missionNumber);
    // In an event the number comes from the core model, not from the argument.
    if (location == LocationType::Event) LogStart(_event, _core.CurMissionNumber());
}

void AnalyticsLevelListener::OnMissionEnded(int missionNumber) {
    if (_core.CurrentLocationDef()->LocationType != LocationType::Campaign) return;
    // Fails when an equal or higher mission has already ended, so a replay stops here.
    if (!_campaign.RaiseTo(&Counters::LevelData::PreviousEnd, missionNumber)) return;
    // Early missions send an extra event first: mission 3 gives a step named "level3", while
    // mission 11 sends Progress alone.
    if (missionNumber <= MissionsWithOwnEvent)
        _analytics.LogEvent(Text::Format(AnalyticsTriggers::ProgressionStep, Text::Format("level{0}", missionNumber)));
    _analytics.LogEvent(AnalyticsTriggers::Progress, {_now.Location()});
}

void AnalyticsLevelListener::LogStart(StoredCounters<Counters::LevelData>& reported, int level) {
    if (!reported.RaiseTo(&Counters::LevelData::PreviousStart, level)) return;
    _analytics.LogEvent(AnalyticsTriggers::Progress,
        {_now.Location(), LevelParameter(level), StatusParameter(AnalyticsProgressStatus::Start), _now.Days()});
}

} // namespace Client
