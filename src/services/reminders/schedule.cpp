#include "services/reminders/schedule.h"

#include "base/log.h"
#include "core/collections.h"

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
std::vector<Notification> Schedule(std::vector<Notification> notifications) {
    StableSort(notifications, &Notification::Time);

    for (bool hasMoved = true; hasMoved;) {
        hasMoved = false;
        for (Notification& notification : notifications) PutOffUntil(notification, OutOfNight(notification.Time));
        for (std::size_t i = 1; i < notifications.size(); ++i)
            hasMoved |= PutOffUntil(notifications[i], DateTime(notifications[i - 1].Time.Ticks() + TicksPerHour));
    }
    return notifications;
}

} // namespace Client
