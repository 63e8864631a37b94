/*
 * Binds the manager as itself and as IAsyncInitializable, the interface its InitializeAsync
 * overrides, and the listener only as itself.
 */
#include "analytics/analytics_manager.h"
#include "analytics/counters/initialization_listener.h"
#include "analytics/floor.h"
#include "base/services/container.h"

namespace Client {

void InstallAnalytics(Container& project) {
    project.Bind<AnalyticsManager>().AsSelf().As<IAsyncInitializable>();
    project.Bind<AnalyticsInitializationListener>().AsSelf();
}

} // namespace Client
