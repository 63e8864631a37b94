#pragma once

#include "base/event.h"
#include "services/reminders/notification.h"

namespace Client {

// Plans reminders when the game goes to the background, and takes them back when it returns.
class NotificationsController {
public:
    NotificationsController(INativeNotificationsService& service, std::vector<INotificationsProvider*> providers)
        : _service(service), _providers(std::move(providers)) {}

    // On while a mission is played. The first time clears away what earlier runs have left.
    void SetEnabled(bool isEnabled);

private:
    void OnApplicationPause(bool isPaused);
    std::vector<Notification> Collect() const;

    INativeNotificationsService& _service;
    const std::vector<INotificationsProvider*> _providers;
    std::vector<std::string> _notificationIds; // of the last pause
    bool _isEnabled = false, _wasEnabled = false;
    Subscription _paused;
};

} // namespace Client
