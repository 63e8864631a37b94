#pragma once

#include "services/reminders/notification.h"

// When the player may be disturbed.
namespace Client {

inline constexpr int MorningHour = 9, NightHour = 23;

// The time itself by day, and at night the morning after.
DateTime OutOfNight(DateTime local);

// Sorts them by time, and puts them off until none comes at night or within an hour of the one before.
std::vector<Notification> Schedule(std::vector<Notification> notifications);

} // namespace Client
