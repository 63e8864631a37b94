/*
 * Binds the analytics reporters that the container's ports and the configured keys allow. DevToDev
 * and AppsFlyer need both a key and a port, Firebase and Facebook a port alone, and the Halvorn
 * reporter a key alone. Ports and configs must be in the container before this runs, since the
 * choices are made here at once.
 */
#include "analytics/floor.h"
#include "analytics/queue/hv_analytics.h"
#include "analytics/reporters/appsflyer_analytics_reporter.h"
#include "analytics/reporters/dev_to_dev_analytics_reporter.h"
#include "analytics/reporters/facebook_analytics_reporter.h"
#include "analytics/reporters/firebase_analytics_reporter.h"
#include "analytics/reporters/halvorn_analytics_reporter.h"
#include "base/log.h"
#include "base/services/container.h"
#include "base/text/type_name.h"

namespace Client {

namespace {

// An empty key gives null without a word, even where the port is bound. A key without its port
// gives null too, but with a warning. Callers therefore need to test only the pointer.
template <class Port> Port* PortWithKey(Container& project, const std::string& key) {
    if (key.empty()) return nullptr;
    Port* const port = project.TryGet<Port>();
    if (!port) Log::Warning("[Analytics] There is a key for {0}, but this build has none", TypeName<Port>());
    return port;
}

} // namespace

void InstallReporters(Container& project) {
    if (PortWithKey<IMetricsPort>(project, project.Get<const MetricsConfig>().Android_AppKey)) {
        project.Bind<DevToDevAnalyticsReporter>().As<IAnalyticsReporter>();
        project.Bind<DevToDevTutorialReporter>().As<IDevToDevReporter>();
        project.Bind<DevToDevResourceSpendReporter>().As<IDevToDevReporter>();
        project.Bind<DevToDevResourceGainedReporter>().As<IDevToDevReporter>();
        project.Bind<DevToDevLevelReporter>().As<IDevToDevReporter>();
        project.Bind<DevToDevVideoReporter>().As<IDevToDevReporter>();
    }
    if (project.TryGet<IStatisticsPort>()) project.Bind<FirebaseAnalyticsReporter>().As<IAnalyticsReporter>();
    if (project.TryGet<ISocialPort>()) project.Bind<FacebookAnalyticsReporter>().As<IAnalyticsReporter>();

    // Kept because the queue below takes the same pointer: without a key the queue gets no
    // attribution port either.
    auto* const attribution =
        PortWithKey<IAttributionPort>(project, project.Get<const AttributionConfig>().Android_DevKey);
    if (attribution) project.Bind<AppsflyerAnalyticsReporter>().As<IAnalyticsReporter>();

    // It is not made unless somebody asks for it.
    project.Bind<HVAnalytics>().AsSelf().With(HVAnalytics::Ports{attribution, project.TryGet<IPhonePort>()});
    // The key decides only on the reporter; the queue itself is bound either way.
    if (!project.Get<const HvAnalyticsConfig>().ApiKeyAndroid.empty())
        project.Bind<HalvornAnalyticsReporter>().As<IAnalyticsReporter>();
}

} // namespace Client
