/*
 * Binds the reminders' controller, four providers and one delivery service into the container it
 * is given. Delivery goes to the phone when the container has an INotificationsPort, and otherwise
 * to the log.
 */
#include "base/services/container.h"
#include "services/floor.h"
#include "services/reminders/android_notifications_service.h"
#include "services/reminders/notifications_controller.h"
#include "services/reminders/providers.h"
#include "services/reminders/stub_notifications_service.h"

namespace Client {

void InstallReminders(Container& mission) {
    mission.Bind<NotificationsController>().AsSelf();
    // The controller's constructor takes a vector of providers, hence several bindings of one
    // interface.
    mission.Bind<PassiveNotificationsProvider>().As<INotificationsProvider>();
    mission.Bind<ProductionNotificationsProvider>().As<INotificationsProvider>();
    mission.Bind<ChestNotificationsProvider>().As<INotificationsProvider>();
    mission.Bind<ReturningNotificationsProvider>().As<INotificationsProvider>();

    if (mission.TryGet<INotificationsPort>())
        mission.Bind<AndroidNativeNotificationsService>().As<INativeNotificationsService>();
    else
        mission.Bind<StubNativeNotificationsService>().As<INativeNotificationsService>();
}

} // namespace Client
