/*
 * Checks the settings in a fixed order and hands back the text of the first fault, or nothing when
 * they all pass.
 */
#include "analytics/queue/hv_analytics_configuration.h"

#include "engine/web.h"

namespace Client {

std::optional<std::string> HVAnalyticsConfiguration::Fault() const {
    using Limits = HVAnalyticsSystemConfiguration;
    if (ApiUri.empty()) return "ApiUri must be not null or empty";
    if (ApiKey.empty()) return "ApiKey must be not null or empty";
    // An empty key would still leave an address ending in "?key=", so both parts are tested for
    // emptiness before the joined address is.
    if (!Engine::Web::CanReach(Address())) return "ApiUri and ApiKey must make an https address";
    // Both ends belong to the range: 1 and 50 pass, 0 and 51 are refused.
    if (MaxEventsCountToSend < Limits::MinMaxEventsCountToSend ||
        MaxEventsCountToSend > Limits::MaxMaxEventsCountToSend) {
        return Text::Format("MaxEventsCountToSend must be in range between {0} and {1}",
            Limits::MinMaxEventsCountToSend, Limits::MaxMaxEventsCountToSend);
    }
    // With limits of 120 and 600, the default of 600 is just allowed.
    if (SendEventsTimeoutInSec < Limits::MinSendEventsTimeoutInSec ||
        SendEventsTimeoutInSec > Limits::MaxSendEventsTimeoutInSec) {
        return Text::Format("SendEventsTimeoutInSec must be in range between {0} and {1}",
            Limits::MinSendEventsTimeoutInSec, Limits::MaxSendEventsTimeoutInSec);
    }
    return std::nullopt;
}

} // namespace Client
