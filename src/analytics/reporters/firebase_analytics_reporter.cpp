/*
 * Forwards events to the statistics port with typed values, and revenue as the port's own purchase
 * event. Events wait for nothing here, so the caller has to finish InitializeAsync first if the
 * dependency check is to come before them.
 */
#include "analytics/reporters/firebase_analytics_reporter.h"

#include "analytics/event_names.h"
#include "analytics/reporters/reporting.h"

namespace Client {

Task<> FirebaseAnalyticsReporter::InitializeAsync(CancellationToken token) {
    co_await _port.CheckAndFixDependenciesAsync(token); // whatever the answer, the client gets the events
}

void FirebaseAnalyticsReporter::LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) {
    std::vector<IStatisticsPort::Parameter> typed;
    for (const AnalyticsParameter& parameter : parameters) {
        // The whole number is tried first, then the fraction; what is neither goes as text, so no
        // parameter is dropped.
        if (parameter.LongValue())
            typed.push_back({parameter.Key(), *parameter.LongValue()});
        else if (parameter.DoubleValue())
            typed.push_back({parameter.Key(), *parameter.DoubleValue()});
        else
            typed.push_back({parameter.Key(), parameter.Value()});
    }
    // The purchase trigger goes out under a separate name, as TrackRevenue reports the payment
    // itself.
    _port.LogEvent(trigger == AnalyticsTriggers::Purchase ? AnalyticsTriggers::FirebasePurchase : trigger, typed);
}

void FirebaseAnalyticsReporter::TrackRevenue(const RevenueData& revenue) {
    // The cast supplies the double that the parameter takes, but the precision remains that of a
    // float.
    _port.LogEvent(IStatisticsPort::PurchaseEvent,
        {{IStatisticsPort::Currency, revenue.IsoCurrencyCode}, {IStatisticsPort::TransactionId, revenue.TransactionID},
            {IStatisticsPort::Value, static_cast<double>(PriceAsFloat(revenue))}});
}

} // namespace Client
