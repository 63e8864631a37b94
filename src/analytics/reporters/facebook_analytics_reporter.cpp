/*
 * Starts the social port and reports purchases to it, while ordinary events are not forwarded.
 */
#include "analytics/reporters/facebook_analytics_reporter.h"

#include "analytics/reporters/reporting.h"
#include "base/log.h"
#include "base/tasks/promise.h"

namespace Client {

Task<> FacebookAnalyticsReporter::InitializeAsync(CancellationToken token) {
    const Promise<> done;
    // The callback holds its own copy of the promise, so it can still be called after a cancelled
    // wait has ended this coroutine.
    _port.Initialize([done] { done.Set(); });
    co_await done.Wait(token);
}

std::vector<AnalyticsInfo> FacebookAnalyticsReporter::Info() const { return InfoIfKnown("FB", _port.UserId()); }

void FacebookAnalyticsReporter::LogEvent(const std::string&, const AnalyticsParameters&) {
    // The check merely warns of a wrong order of calls.
    if (!_port.IsInitialized()) Log::Warning("Sending event before FacebookAnalyticsReporter initialized!");
}

void FacebookAnalyticsReporter::TrackRevenue(const RevenueData& revenue) {
    _port.LogPurchase(revenue.Price, revenue.IsoCurrencyCode, {{"productId", revenue.ProductId}});
}

} // namespace Client
