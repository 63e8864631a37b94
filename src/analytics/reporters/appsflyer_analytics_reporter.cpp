/*
 * Passes events to the attribution port and keeps purchases on a path of their own. LogEvent drops
 * the purchase trigger, and TrackRevenue sends that same event name with the fields of the revenue
 * data. Both end in SendEvent, which logs the event before it sends it.
 */
#include "analytics/reporters/appsflyer_analytics_reporter.h"

#include "analytics/event_names.h"
#include "analytics/reporters/reporting.h"
#include "base/log.h"

namespace Client {

Task<> AppsflyerAnalyticsReporter::InitializeAsync(CancellationToken) {
    _port.Initialize(_config.Android_DevKey, "");
    _port.Start();
    // Nothing is awaited here, so the task is already complete when the caller gets it.
    return {};
}

std::vector<AnalyticsInfo> AppsflyerAnalyticsReporter::Info() const { return InfoIfKnown("AF", _port.DeviceId()); }

void AppsflyerAnalyticsReporter::LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) {
    if (trigger != AnalyticsTriggers::Purchase) SendEvent(trigger, ToParamsDictionary(parameters));
}

void AppsflyerAnalyticsReporter::TrackRevenue(const RevenueData& revenue) {
    // A decimal comma becomes a point, so "4,99" is sent as "4.99".
    SendEvent(AnalyticsTriggers::Purchase,
        {{"af_currency", revenue.IsoCurrencyCode}, {"af_revenue", Text::Replace(revenue.Price, ",", ".")},
            {"af_quantity", "1"}, {"SKU", revenue.ProductId}, {"TRANSACTION_ID", revenue.TransactionID}});
}

void AppsflyerAnalyticsReporter::SendEvent(const std::string& name, const TextParameters& parameters) {
    std::vector<std::string> entries;
    for (const auto& [key, value] : parameters) entries.push_back(key + "=" + value);
    Log::Info("<color=blue>Appsflyer</color> eventName {0} {1}", name, Text::Join(entries, ","));
    _port.SendEvent(name, parameters);
}

} // namespace Client
