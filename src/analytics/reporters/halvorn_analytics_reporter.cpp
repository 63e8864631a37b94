/*
 * Feeds events and purchases into the event queue, which initialization creates and then
 * configures. A flag guards both kinds of call until that is done.
 */
#include "analytics/reporters/halvorn_analytics_reporter.h"

#include "analytics/queue/hv_analytics.h"
#include "analytics/reporters/reporting.h"

namespace Client {

Task<> HalvornAnalyticsReporter::InitializeAsync(CancellationToken) {
    _queue.Create("HalvornAnalyticsReporter");
    _queue.Setup({.ApiUri = _config.ApiUri,
        .LogLevel = HVAnalyticsLogger::Level::ERROR,
        .ApiKey = _config.ApiKeyAndroid,
        .MaxEventsCountToSend = _config.MaxEventsCountToSend,
        .SendEventsTimeoutInSec = _config.SendEventsTimeoutInSec,
        .RegisterAppPause = _config.RegisterAppPause,
        .UsePrettyLogger = _config.UsePrettyLogger});
    // Set last, so an exception from the queue's creation or setup leaves the reporter dropping
    // events.
    _isInitialized = true;
    return {};
}

void HalvornAnalyticsReporter::LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) {
    if (!_isInitialized) return;
    const TextParameters texts = ToParamsDictionary(parameters);
    _queue.LogEvent(trigger, EventParams(texts.begin(), texts.end()));
}

void HalvornAnalyticsReporter::TrackRevenue(const RevenueData& revenue) {
    // The price is read only once initialized; after that, one that is no number leaves here as a
    // FormatError and nothing is queued.
    if (_isInitialized) _queue.LogPurchase(revenue.IsoCurrencyCode, PriceAsFloat(revenue));
}

} // namespace Client
