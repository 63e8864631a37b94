#pragma once

#include "analytics/analytics_reporter.h"
#include "analytics/ports/social_port.h"

namespace Client {

// Tells the social network of revenue, and of nothing else.
class FacebookAnalyticsReporter : public IAnalyticsReporter {
public:
    explicit FacebookAnalyticsReporter(ISocialPort& port) : _port(port) {}

    Task<> InitializeAsync(CancellationToken token) override;
    std::vector<AnalyticsInfo> Info() const override;
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override;
    void TrackRevenue(const RevenueData& revenue) override;

private:
    ISocialPort& _port;
};

} // namespace Client
