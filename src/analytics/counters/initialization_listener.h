#pragma once

#include "base/namespace.h"

#include <set>
#include <string>

namespace Vantor {
class Preferences;
}

namespace Client {

class AnalyticsManager;

// Reports the steps of the very first start, numbered from 1, so that one can see where new players get stuck.
class AnalyticsInitializationListener {
public:
    AnalyticsInitializationListener(const AnalyticsManager& analytics, Preferences& preferences)
        : _analytics(analytics), _preferences(preferences) {}

    // Once a run, before the steps. Every run after this is a later one, however far this gets.
    void Init();

    // A step is done. When it comes again, with another mission or a restart, it is no longer one of the start.
    void Trigger(const std::string& step);

    // The next run counts as the first.
    void DeleteAllVersions();

private:
    const AnalyticsManager& _analytics;
    Preferences& _preferences;
    bool _isFirstRun = false;
    std::set<std::string> _reported;
};

} // namespace Client
