/*
 * Delivers nothing: it logs what is set or cancelled one by one, and still returns an id so that
 * callers can work as they do with a real service.
 */
#pragma once

#include "base/log.h"
#include "base/text/format.h"
#include "core/types/enums.h"
#include "services/reminders/notification.h"

namespace Client {

// For systems without notifications, such as the desktop: they only stand in the log.
class StubNativeNotificationsService : public INativeNotificationsService {
public:
    std::string SetNotification(const Notification& notification) override {
        Log::Info("[StubNativeNotificationsService] ScheduleNotification time: {0} title: {1} body: {2}",
            ToText(notification.Time), notification.Header, notification.Text);
        // Built from channel and title only, so two notifications that share both get the same id.
        return Text::Format("{0}#{1}", Enums::Name(notification.Channel), notification.Header);
    }

    void CancelNotification(const std::string& id) override {
        Log::Info("[StubNativeNotificationsService] CancelNotification {0}", id);
    }

    void CancelAllNotifications() override {}
};

} // namespace Client
