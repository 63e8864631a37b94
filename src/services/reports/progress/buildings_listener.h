/*
 * Turns two kinds of trigger call, a manager hired and a building upgraded, into analytics events.
 * Each event names the building and carries the level, location and days as they are at the moment
 * of the call. Nothing is stored or filtered, so a repeated call sends a repeated event.
 */
#pragma once

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "analytics/triggers.h"
#include "services/reports/whereabouts.h"

namespace Client {

// Reports that a building has got its manager, or an upgrade.
class AnalyticsBuildingsListener : public IManagerHiredTrigger, public IBuildingUpgradedTrigger {
public:
    AnalyticsBuildingsListener(const AnalyticsManager& analytics, const Whereabouts& now)
        : _analytics(analytics), _now(now) {}

    // Both interfaces name their method Trigger. The arguments alone tell them apart: without a
    // step it means a hired manager.
    void Trigger(const std::string& buildingId) override {
        _analytics.LogEvent(AnalyticsTriggers::ManagerHired,
            {BuildingIdParameter(buildingId), _now.Level(), _now.Location(), _now.Days()});
    }

    void Trigger(const std::string& buildingId, int upgradeStep) override {
        _analytics.LogEvent(
            AnalyticsTriggers::BuildingUpgraded, {BuildingIdParameter(buildingId), UpgradeStepParameter(upgradeStep),
                                                     _now.Level(), _now.Location(), _now.Days()});
    }

private:
    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
};

} // namespace Client
