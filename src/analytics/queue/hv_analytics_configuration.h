#pragma once

#include "analytics/queue/hv_analytics_event.h"
#include "analytics/queue/hv_analytics_logger.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Client {

// What the event queue is set up with.
struct HVAnalyticsConfiguration {
    std::string ApiUri;
    HVAnalyticsLogger::Level LogLevel = HVAnalyticsLogger::Level::DEBUG;
    std::string ApiKey;

    // A new event starts a batch when so many have gathered, or when the last accepted one is so long ago.
    std::uint32_t MaxEventsCountToSend = 10;
    std::uint32_t SendEventsTimeoutInSec = 600;

    bool RegisterAppPause = true;
    bool UsePrettyLogger = true;

    std::string Address() const { return ApiUri + "?key=" + ApiKey; } // of every request

    // The first thing that is wrong with it.
    std::optional<std::string> Fault() const;
};

struct EventSendSettings {
    HVAnalyticsEventType EventType;
    bool IsAllowed;
};

// The rules of our server, which the game's settings do not change.
struct HVAnalyticsSystemConfiguration {
    // Events of the other types stay in the queue.
    std::vector<EventSendSettings> SendingSettings{{HVAnalyticsEventType::SYSTEM, true},
        {HVAnalyticsEventType::USER_PRESET, true}, {HVAnalyticsEventType::USER_CUSTOM, true}};

    // The strict mode, and the limits of its CustomEventRegistry
    bool SendOnlyRegisteredEventsAndParams = false;
    std::size_t MaxCustomEventsCount = 10, MaxCustomEventPropertiesCount = 10;
    std::size_t MaxCustomEventParamLength = 1024; // bytes

    static constexpr std::uint32_t MinMaxEventsCountToSend = 1, MaxMaxEventsCountToSend = 50;
    static constexpr std::uint32_t MinSendEventsTimeoutInSec = 120, MaxSendEventsTimeoutInSec = 600;

    static constexpr int RequestTimeout = 3000; // milliseconds
    static constexpr int RequestAttempts = 3;
    static constexpr float LastAnswerSeconds = 0.5f; // how long a game that pauses or quits waits for an open request

    static constexpr std::size_t MaxQueuedEvents = 2000; // beyond this the oldest go
};

} // namespace Client
