/*
 * Connects the report listeners to the dependency containers: most go into the project container,
 * the two for ratings and quests into the mission's. Listeners that game code calls are bound to
 * their trigger interfaces. Those that work by subscribing in their constructors are bound
 * eagerly, because they have no interface through which they would be asked for.
 */
#include "base/services/container.h"
#include "services/floor.h"
#include "services/reports/money/purchase_listener.h"
#include "services/reports/money/resources_listener.h"
#include "services/reports/money/video_listener.h"
#include "services/reports/progress/buildings_listener.h"
#include "services/reports/progress/dialogue_listener.h"
#include "services/reports/progress/level_listener.h"
#include "services/reports/progress/order_listener.h"
#include "services/reports/progress/quest_listener.h"
#include "services/reports/progress/rate_us_listener.h"
#include "services/reports/timer_listener.h"

namespace Client {

void InstallReports(Container& project) {
    project.Bind<Whereabouts>().AsSelf();
    project.Bind<AnalyticsBuildingsListener>().As<IManagerHiredTrigger, IBuildingUpgradedTrigger>();
    project.Bind<AnalyticsTimerListener>().AsSelf();
    project.Bind<AnalyticsDialogueListener>().As<IAnalyticsDialogueTrigger>();
    project.Bind<AnalyticsLevelListener>().As<IMissionTrigger>();
    // It is called through IVideoTrigger but also subscribes to ad events, so it must exist before
    // the first trigger call.
    project.Bind<AnalyticsVideoListener>().As<IVideoTrigger>().Eager();
    project.Bind<AnalyticsResourcesListener>().Eager();
    project.Bind<AnalyticsPurchaseListener>().Eager();
    project.Bind<AnalyticsOrderListener>().Eager();
}

void InstallReportsInMission(Container& mission) {
    mission.Bind<AnalyticsRateUsListener>().Eager();
    mission.Bind<AnalyticsQuestListener>().Eager();
}

} // namespace Client
