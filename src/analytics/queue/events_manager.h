#pragma once

#include "analytics/queue/event_json.h"
#include "analytics/queue/hv_analytics_configuration.h"
#include "base/event.h"

#include <unordered_set>

namespace Client {

using EventIds = std::unordered_set<std::string>;

// The events that our server has not accepted yet, oldest first.
class EventsManager {
public:
    EventsManager(const IPhonePort* phone, const HVAnalyticsLogger& logger) : _phone(phone), _logger(logger) {}

    void Setup(int sessionId, const HVAnalyticsSystemConfiguration& system);

    const std::vector<QueuedEvent>& Events() const { return _events; }
    std::size_t NewEventsCount() const;

    void AddEvent(std::string name, HVAnalyticsEventType type, EventParams params); // one of here and now
    void MergeEvents(std::vector<HVAnalyticsEvent> saved); // those that are not here yet come as new ones

    // Batches. Ids that are not here are passed over.
    EventIds SelectEventIdsToSend() const; // the new ones of the types that may be sent
    std::vector<const QueuedEvent*> GetEventsByIds(const EventIds& ids) const; // good until the queue changes
    void UpdateEventsStatus(const EventIds& ids, EventStatus status);
    void TryRemoveEventsWithIds(const EventIds& ids);

    // For those who watch. They must not change the queue.
    Event<const HVAnalyticsEvent&> EventAdded, EventStatusChanged;
    Event<const std::string&> EventRemoved;

private:
    void DropSurplus();

    const IPhonePort* const _phone;
    const HVAnalyticsLogger& _logger;
    std::vector<QueuedEvent> _events;
    std::vector<HVAnalyticsEventType> _typesAllowedToSend;
    int _sessionId = 0;
    int _eventCounter = 0;
};

} // namespace Client
