#pragma once

#include "base/time/date_time.h"

#include <string>
#include <vector>

namespace Client {

enum class NotificationChannelId { Default = 0, GameEvents = 1 };

// A message that the system shows while the game is in the background.
struct Notification {
    NotificationChannelId Channel = NotificationChannelId::Default;
    DateTime Time; // by the device's own clock
    std::string Header, Text;
};

// Knows of something that is worth coming back for.
class INotificationsProvider {
public:
    virtual ~INotificationsProvider() = default;
    virtual std::vector<Notification> Create() const = 0; // as things stand now, in the player's language
};

// Who delivers notifications.
class INativeNotificationsService {
public:
    virtual ~INativeNotificationsService() = default;

    virtual std::string SetNotification(const Notification& notification) = 0; // its id; empty when it will not come
    virtual void CancelNotification(const std::string& id) = 0;
    virtual void CancelAllNotifications() = 0;
};

} // namespace Client
