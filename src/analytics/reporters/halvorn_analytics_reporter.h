#pragma once

#include "analytics/analytics_config.h"
#include "analytics/analytics_reporter.h"

namespace Client {

class HVAnalytics;

// Puts events into the queue for our own server. Those that come before its initialization are dropped.
class HalvornAnalyticsReporter : public IAnalyticsReporter {
public:
    HalvornAnalyticsReporter(HVAnalytics& queue, const HvAnalyticsConfig& config) : _queue(queue), _config(config) {}

    Task<> InitializeAsync(CancellationToken token) override;
    std::vector<AnalyticsInfo> Info() const override { return {}; }
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override;
    void TrackRevenue(const RevenueData& revenue) override;

private:
    HVAnalytics& _queue;
    const HvAnalyticsConfig& _config;
    bool _isInitialized = false;
};

} // namespace Client
