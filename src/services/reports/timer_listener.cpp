/*
 * Keeps the stored counts of runs, played minutes and days, and reports when they rise. The first
 * session of a run starts the minute counting in Tick and counts the launch, and each session
 * start checks whether a new day has come. Whereabouts reads the day count from here.
 */
#include "services/reports/timer_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "analytics/parameters.h"
#include "base/log.h"
#include "base/time/clock.h"
#include "base/time/game_clock.h"
#include "game/missions/play_session.h"

#include <cmath>
#include <utility>

namespace Client {

namespace {

// Limits the reports, not the count: minute 61 is still stored.
constexpr int ReportedMinutes = 60;

} // namespace

AnalyticsTimerListener::AnalyticsTimerListener(
    const AnalyticsManager& analytics, Preferences& preferences, const IGameClock& clock, PlaySession& session)
    : _analytics(analytics),
      _clock(clock),
      _data(preferences, AnalyticsSaveFiles::Timer, {.Timestamp = clock.GetDateTimeUTC().Ticks()}),
      _sessionStarted(session.Started.Subscribe([this](bool) { OnSessionStarted(); })) {}

void AnalyticsTimerListener::Tick() {
    if (!_isPlaying) return;
    _seconds += Clock::Delta();
    if (_seconds < 60) return;
    // Keeps the remainder: 60.4 seconds leave 0.4 for the next minute. A tick books one minute at
    // most, so 130 seconds take two ticks and leave 10.
    _seconds -= 60;
    _data.CountOne(&Counters::TimerData::Minutes);
    if (_data->Minutes <= ReportedMinutes)
        _analytics.LogEvent(AnalyticsTriggers::TimerTrigger, {TimeParameter(static_cast<double>(_data->Minutes))});
}

void AnalyticsTimerListener::OnSessionStarted() {
    // exchange returns the old value, so LogLaunch runs once per run. It comes before LogNextDay,
    // whose event then includes this run in its sessions.
    if (!std::exchange(_isPlaying, true)) LogLaunch();
    LogNextDay();
}

void AnalyticsTimerListener::LogLaunch() {
    _data.CountOne(&Counters::TimerData::Sessions);
    _analytics.LogEvent(AnalyticsTriggers::Launch, {Sessions24Parameter(_data->Sessions)});
    if (_data->Sessions == 1) _analytics.LogEvent(AnalyticsTriggers::Install);
}

void AnalyticsTimerListener::LogNextDay() {
    const double days = _clock.GetDateTimeUTC().SecondsSince(_data->FirstLaunch()) / (24 * 60 * 60);
    Log::Info("AnalyticsTimerListener.LogNextDay(current = {0}, new = {1})", _data->DaysPassed, days);
    // Whole days since the first launch: 36 hours make 1.5 and count as 1. A second session on
    // that day, or a clock set back, raises nothing and ends here.
    if (!_data.RaiseTo(&Counters::TimerData::DaysPassed, static_cast<std::int64_t>(std::floor(days)))) return;
    _analytics.LogEvent(AnalyticsTriggers::TimerTrigger,
        {DaysParameter(_data->DaysPassed), Time24Parameter(_data->Minutes), Sessions24Parameter(_data->Sessions)});
}

} // namespace Client
