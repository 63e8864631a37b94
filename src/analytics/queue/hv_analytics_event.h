#pragma once

#include "analytics/ports/phone_port.h"
#include "base/time/date_time.h"

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace Client {

using EventValue = std::variant<std::monostate, bool, std::int64_t, float, std::string>; // null first
using EventParams = std::vector<std::pair<std::string, EventValue>>;

// The numbers of both stand in the file.
enum class HVAnalyticsEventType { SYSTEM = 0, USER_PRESET = 1, USER_CUSTOM = 2 };
enum class EventStatus { New = 1, Sending = 2, Sent = 3 };

// One event that waits for our server.
struct HVAnalyticsEvent {
    std::string ID; // "1903867200_4": its session, and its number in there
    EventStatus Status = EventStatus::New;
    HVAnalyticsEventType Type = HVAnalyticsEventType::USER_CUSTOM;
    EventParams Params;
    DateTime LocalTime;
    std::string Name;
    int SessionId = 0; // when the queue was set up in the run that made it, in seconds since 1970
    GeoPosition Position;
};

// The names of the events that the queue makes itself.
namespace SystemEventTypes {
inline constexpr auto Launch = "app_launch", Exit = "app_exit";
inline constexpr auto Disable = "app_disable", Enable = "app_enable";
inline constexpr auto Purchase = "app_iap", Crash = "app_crash";
inline constexpr const char* All[] = {Launch, Exit, Disable, Enable, Purchase, Crash};
} // namespace SystemEventTypes

} // namespace Client
