#pragma once

#include "analytics/analytics_config.h"
#include "analytics/analytics_reporter.h"
#include "analytics/reporters/dev_to_dev_metrics.h"

namespace Client {

// Sends every event to the metrics service as it is, and lets the sub-reporters make the service's own metrics of it.
class DevToDevAnalyticsReporter : public IAnalyticsReporter {
public:
    DevToDevAnalyticsReporter(
        IMetricsPort& port, const MetricsConfig& config, std::vector<IDevToDevReporter*> reporters)
        : _port(port), _config(config), _reporters(std::move(reporters)) {}

    Task<> InitializeAsync(CancellationToken token) override;
    std::vector<AnalyticsInfo> Info() const override;
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override;
    void TrackRevenue(const RevenueData& revenue) override;

private:
    IMetricsPort& _port;
    const MetricsConfig& _config;
    const std::vector<IDevToDevReporter*> _reporters;
};

} // namespace Client
