#pragma once

#include "services/reminders/notification.h"
#include "services/reminders/notifications_port.h"

namespace Client {

// Hands notifications to the phone. None comes at night, and one that is due within a minute is left out.
class AndroidNativeNotificationsService : public INativeNotificationsService {
public:
    static constexpr auto NotificationSmallIconTag = "icon_0", NotificationLargeIconTag = "icon_1";

    explicit AndroidNativeNotificationsService(INotificationsPort& phone); // registers the channels

    std::string SetNotification(const Notification& notification) override;
    void CancelNotification(const std::string& id) override;
    void CancelAllNotifications() override { _phone.CancelAll(); }

private:
    INotificationsPort& _phone;
};

} // namespace Client
