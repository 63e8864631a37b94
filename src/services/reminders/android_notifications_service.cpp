/*
 * Sends notifications through the phone's port, on one of two channels that the constructor
 * registers. SetNotification moves the time out of the night, leaves out what is then too near,
 * and returns the port's number as text, which CancelNotification turns back into a number.
 */
#include "services/reminders/android_notifications_service.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "services/reminders/schedule.h"

namespace Client {

namespace {

// Whatever is not Default gets the game events channel.
INotificationsPort::Channel PhoneChannel(NotificationChannelId channel) {
    INotificationsPort::Channel result =
        channel == NotificationChannelId::Default
            ? INotificationsPort::Channel{"default", "Generic Channel", "Generic notifications"}
            : INotificationsPort::Channel{"game_events", "Game Events", "Game events notifications"};
    result.Importance = 4;           // high
    result.LockScreenVisibility = 1; // public
    return result;
}

} // namespace

AndroidNativeNotificationsService::AndroidNativeNotificationsService(INotificationsPort& phone) : _phone(phone) {
    _phone.RegisterChannel(PhoneChannel(NotificationChannelId::Default));
    _phone.RegisterChannel(PhoneChannel(NotificationChannelId::GameEvents));
}

std::string AndroidNativeNotificationsService::SetNotification(const Notification& notification) {
    const DateTime time = OutOfNight(notification.Time);
    // Tests the time after the move: at 23:29:30, one due at 23:30 has gone to 9:00 and is kept.
    // The empty id tells the caller that nothing was sent.
    if (time <= Clock::Local().PlusSeconds(60)) return {};
    const INotificationsPort::Message message = {.Title = notification.Header,
        .Text = notification.Text,
        .SmallIcon = NotificationSmallIconTag,
        .LargeIcon = NotificationLargeIconTag,
        .Time = time,
        .IsBigText = true};
    const int id = _phone.Send(message, PhoneChannel(notification.Channel).Id);
    Log::Info("[AndroidNativeNotificationsService] ScheduleNotification time: {0} title: {1} id: {2}", ToText(time),
        notification.Header, id);
    return std::to_string(id);
}

void AndroidNativeNotificationsService::CancelNotification(const std::string& id) {
    // SetNotification gives an empty id for what it left out, and std::stoi would throw on it.
    if (id.empty()) return;
    Log::Info("[AndroidNativeNotificationsService] CancelNotification id: {0}", id);
    _phone.Cancel(std::stoi(id));
}

} // namespace Client
