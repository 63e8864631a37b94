/*
 * Registers the analytics configuration and the queue's component with the type registry, tying
 * text names to C++ members. One call does both: the configuration is described first, then the
 * component describes itself.
 */
#include "analytics/types.h"

#include "analytics/queue/hv_analytics.h"
#include "analytics/queue/hv_analytics_component.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

// Being a member, it can name `_configuration` and `Construct` whatever their access.
void HVAnalyticsComponent::Describe(TypeRegistry& types) {
    Engine::BehaviourType<HVAnalyticsComponent>(types, "Halvorn.Analytics.HVAnalyticsComponent")
        .Field("_configuration", &HVAnalyticsComponent::_configuration)
        .Inject(&HVAnalyticsComponent::Construct);
}

void DescribeAnalytics(TypeRegistry& types) {
    using Configuration = HVAnalyticsConfiguration;
    // The keys are separate from the members' names and differ in case: renaming `ApiUri` leaves
    // "apiUri" as it is, while changing the string changes the registered name.
    types.Describe<Configuration>("Halvorn.Analytics.HVAnalyticsConfiguration")
        .Member("apiUri", &Configuration::ApiUri)
        .Member("logLevel", &Configuration::LogLevel)
        .Member("apiKey", &Configuration::ApiKey)
        .Member("maxEventsCountToSend", &Configuration::MaxEventsCountToSend)
        .Member("sendEventsTimeoutInSec", &Configuration::SendEventsTimeoutInSec)
        .Member("registerAppPause", &Configuration::RegisterAppPause)
        .Member("usePrettyLogger", &Configuration::UsePrettyLogger);
    HVAnalyticsComponent::Describe(types);
}

} // namespace Client
