/*
 * Uses a stored key to tell the first run from later ones, and reports each step of the first run
 * once.
 */
#include "analytics/counters/initialization_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "base/files/preferences.h"

namespace Client {

namespace {

constexpr auto HasRunKey = "Initialization";

} // namespace

void AnalyticsInitializationListener::Init() {
    // The key must be looked up before it is set, or no run would be the first.
    _isFirstRun = !_preferences.Has(HasRunKey);
    _preferences.Set(HasRunKey, "");
}

void AnalyticsInitializationListener::Trigger(const std::string& step) {
    if (!_isFirstRun || !_reported.insert(step).second) return;
    // The set already holds this step, so the third different one gets 3.
    _analytics.LogEvent(AnalyticsTriggers::Initialization, {{"ClassName", step}, {"Number", _reported.size()}});
}

void AnalyticsInitializationListener::DeleteAllVersions() { _preferences.Delete(HasRunKey); }

} // namespace Client
