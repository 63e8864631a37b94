/*
 * Hands an event to the metrics port as a custom event and then offers it to the sub-reporters in
 * the order of their list. Revenue takes a separate path and becomes a real payment.
 */
#include "analytics/reporters/dev_to_dev_analytics_reporter.h"

#include "analytics/reporters/reporting.h"
#include "base/log.h"
#include "base/text/type_name.h"
#include "data/updates/version_service.h"

namespace Client {

Task<> DevToDevAnalyticsReporter::InitializeAsync(CancellationToken) {
    _port.Initialize(_config.Android_AppKey, _config.Android_SecretKey);
    _port.StartSession();
    _port.SetApplicationVersion(VersionService::VersionString());
    return {};
}

std::vector<AnalyticsInfo> DevToDevAnalyticsReporter::Info() const {
    const std::string userId = _port.UserId();
    // The device id stands in for as long as the user id is empty.
    return InfoIfKnown("D2D", userId.empty() ? _port.DeviceId() : userId);
}

void DevToDevAnalyticsReporter::LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) {
    Log::Info("DevToDevCustomEvent eventToken {0}", trigger);
    _port.CustomEvent(trigger, ToParamsDictionary(parameters));
    for (IDevToDevReporter* reporter : _reporters) {
        try {
            // The try sits inside the loop, so a sub-reporter that throws is logged and the next
            // ones still get the event. Since the interface is polymorphic, typeid gives the name
            // of the actual class.
            reporter->Log(trigger, parameters);
        } catch (...) {
            Log::Exception("[Analytics] " + TypeName(typeid(*reporter)));
        }
    }
}

void DevToDevAnalyticsReporter::TrackRevenue(const RevenueData& revenue) {
    _port.RealPayment(revenue.TransactionID, PriceAsFloat(revenue), revenue.ProductId, revenue.IsoCurrencyCode);
}

} // namespace Client
