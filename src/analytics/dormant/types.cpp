/*
 * Tells the type registry how a scene spells the component and its configuration.
 * DescribeDormantAnalytics is the entry: it describes the configuration, then calls Describe for
 * the component, whose one field holds it.
 */
#include "analytics/dormant/floor.h"
#include "analytics/dormant/hv_analytics_component.h"
#include "engine/scene/behaviour_type.h"

using namespace Engine;

namespace Client {

void HVAnalyticsComponent::Describe(TypeRegistry& types) {
    BehaviourType<HVAnalyticsComponent>(types, "Halvorn.Analytics.HVAnalyticsComponent")
        .Field("_configuration", &HVAnalyticsComponent::_configuration);
}

void DescribeDormantAnalytics(TypeRegistry& types) {
    using Configuration = HVAnalyticsConfiguration;
    // These strings are independent of the C++ names, "apiUri" for ApiUri, so renaming a field
    // here does not change what a scene must say.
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
