/*
 * Declares the link between the common reporter interface and the attribution port, with one
 * private method through which both events and revenue leave.
 */
#pragma once

#include "analytics/analytics_config.h"
#include "analytics/analytics_reporter.h"
#include "analytics/ports/attribution_port.h"

namespace Client {

// Sends events to the attribution service. A purchase goes there once, as revenue.
class AppsflyerAnalyticsReporter : public IAnalyticsReporter {
public:
    AppsflyerAnalyticsReporter(IAttributionPort& port, const AttributionConfig& config)
        : _port(port), _config(config) {}

    Task<> InitializeAsync(CancellationToken token) override;
    std::vector<AnalyticsInfo> Info() const override;
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override;
    void TrackRevenue(const RevenueData& revenue) override;

private:
    void SendEvent(const std::string& name, const TextParameters& parameters);

    // The port and the configuration are held by reference, so both must outlive the reporter.
    IAttributionPort& _port;
    const AttributionConfig& _config;
};

} // namespace Client
