#pragma once

#include "analytics/analytics_reporter.h"
#include "analytics/ports/statistics_port.h"

namespace Client {

// Sends every event to the statistics service, with numbers as numbers.
class FirebaseAnalyticsReporter : public IAnalyticsReporter {
public:
    explicit FirebaseAnalyticsReporter(IStatisticsPort& port) : _port(port) {}

    Task<> InitializeAsync(CancellationToken token) override;
    std::vector<AnalyticsInfo> Info() const override { return {}; }
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override;
    void TrackRevenue(const RevenueData& revenue) override;

private:
    IStatisticsPort& _port;
};

} // namespace Client
