/*
 * Plans reminders when the game is paused and withdraws the previous plan at every pause or
 * return. SetEnabled starts and ends the subscription that drives this, and the ids kept from one
 * event are what the next one cancels.
 */
#include "services/reminders/notifications_controller.h"

#include "base/log.h"
#include "engine/app.h"
#include "services/reminders/schedule.h"

#include <utility>

namespace Client {

void NotificationsController::SetEnabled(bool isEnabled) {
    Log::Info("NotificationsController.SetEnabled(isEnabled = {0})", isEnabled);
    // Setting the same value twice changes nothing, so an active subscription is not made anew.
    if (std::exchange(_isEnabled, isEnabled) == isEnabled) return;
    if (!isEnabled) return _paused.End();
    // Ids are kept in memory only, so what earlier runs planned cannot be cancelled one by one.
    if (!std::exchange(_wasEnabled, true)) _service.CancelAllNotifications();
    _paused = Engine::App::Paused.Subscribe([this](bool isPaused) { OnApplicationPause(isPaused); });
}

void NotificationsController::OnApplicationPause(bool isPaused) {
    Log::Info("NotificationsController.OnApplicationPause({0})", isPaused);
    // Runs before the check for a return, so two pauses in a row do not plan the same reminders
    // twice.
    for (const std::string& id : std::exchange(_notificationIds, {})) _service.CancelNotification(id);
    if (!isPaused) return;
    for (const Notification& next : Schedule(Collect())) {
        Log::Info("SetNotification(notification : {0}, {1}, {2})", ToText(next.Time), next.Header, next.Text);
        _notificationIds.push_back(_service.SetNotification(next));
    }
}

std::vector<Notification> NotificationsController::Collect() const {
    std::vector<Notification> all;
    for (const INotificationsProvider* provider : _providers) {
        try {
            for (Notification& notification : provider->Create()) all.push_back(std::move(notification));
        } catch (...) {
            // A provider that throws loses its own reminders, and the loop goes on with the next.
            Log::Exception("Planning a reminder");
        }
    }
    return all;
}

} // namespace Client
