#pragma once

#include "analytics/analytics_parameter.h"
#include "analytics/queue/device/device_info.h"
#include "analytics/queue/hv_analytics_event.h"

#include <string_view>

// Events as our server and the next run read them. Names, order and forms are fixed: docs/analytics.md shows them.

namespace Client {

// An event with its text, which is written once: without a network, every batch holds the whole queue again. Only its
// status may change.
struct QueuedEvent : HVAnalyticsEvent {
    explicit QueuedEvent(HVAnalyticsEvent event);

    std::string WireMembers; // "params":{},"date_time":…
};

// The body of one request.
struct EventRecord {
    std::string UserId; // empty until the server has given one
    std::string AppId;  // the key
    std::string RecordId;
    DeviceInfo Device;
    std::optional<EventParams> AppsFlyer;
    std::vector<const QueuedEvent*> Events;
};

std::string CreateJsonRecord(const EventRecord& record);

// The file, in which events also have their id, status and type. Reading anything else throws FormatError.
std::string ConvertToJson(const std::vector<QueuedEvent>& events);
std::vector<HVAnalyticsEvent> ParseEvents(std::string_view text);

// The members of a JSON object, each as its text; a null is the empty one. Nothing when the text is no object.
std::optional<TextParameters> MemberTexts(std::string_view text);

} // namespace Client
