#include "services/reminders/schedule.h"

#include "base/log.h"

#include <algorithm>

namespace Client {

namespace {

constexpr std::int64_t TicksPerHour = 60 * DateTime::TicksPerMinute;

// Whether it was due earlier.
bool PutOffUntil(Notification& notification, DateTime time) {
    if (notification.Time >= time) return false;
    Log::Info("RescheduledNotification({0}, delta = {1} s)", notification.Header, time.SecondsSince(notification.Time));
    notification.Time = time;
    return true;
}

} // namespace

DateTime OutOfNight(DateTime local) {
    const std::int64_t hour = local.TimeOfDay() / TicksPerHour;
    if (hour >= MorningHour && hour < NightHour) return local;
    const DateTime day = hour < MorningHour ? local.Date() : local.NextMidnight();
    return DateTime(day.Ticks() + MorningHour * TicksPerHour);
}

// Neither rule changes the order. Making room may push one into the night, so both are applied until they hold.
std::vector<Notification> Schedule(const std::vector<Notification>& wanted) {
    std::vector<Notification> notifications; // those of equal time keep their order
    for (const Notification& next : wanted)
        notifications.insert(std::ranges::upper_bound(notifications, next.Time, {}, &Notification::Time), next);

    for (bool hasMoved = true; hasMoved;) {
        hasMoved = false;
        for (Notification& notification : notifications) PutOffUntil(notification, OutOfNight(notification.Time));
        for (std::size_t i = 1; i < notifications.size(); ++i)
            hasMoved |= PutOffUntil(notifications[i], DateTime(notifications[i - 1].Time.Ticks() + TicksPerHour));
    }
    return notifications;
}

} // namespace Client
