/*
 * Holds the queue in order of age: AddEvent appends, MergeEvents puts saved events in front, and
 * both then drop the oldest beyond the limit. A batch is named by ids, which stay good while the
 * queue changes: SelectEventIdsToSend picks them, and other methods take them to fetch, mark or
 * remove events. Watchers are told of additions, status changes and removals.
 */
#include "analytics/queue/events_manager.h"

#include "base/time/clock.h"

#include <algorithm>

namespace Client {

void EventsManager::Setup(int sessionId, const HVAnalyticsSystemConfiguration& system) {
    _sessionId = sessionId;
    _typesAllowedToSend.clear();
    for (const auto& [type, isAllowed] : system.SendingSettings)
        if (isAllowed) _typesAllowedToSend.push_back(type);
}

std::size_t EventsManager::NewEventsCount() const {
    return static_cast<std::size_t>(std::ranges::count(_events, EventStatus::New, &HVAnalyticsEvent::Status));
}

void EventsManager::AddEvent(std::string name, HVAnalyticsEventType type, EventParams params) {
    std::string id;
    do { // an earlier run may have begun at the same second of the device's clock
        // With session 1700000000 and counter 0 the id is 1700000000_0; if a merged event has it
        // already, the next try is 1700000000_1.
        id = Text::Format("{0}_{1}", _sessionId, _eventCounter++);
    } while (std::ranges::count(_events, id, &HVAnalyticsEvent::ID) > 0);

    _events.emplace_back(HVAnalyticsEvent{.ID = std::move(id),
        .Type = type,
        .Params = std::move(params),
        .LocalTime = Clock::Local(),
        .Name = std::move(name),
        .SessionId = _sessionId,
        .Position = _phone ? _phone->LastPosition().value_or(GeoPosition()) : GeoPosition()});
    EventAdded.Raise(_events.back());
    DropSurplus();
}

void EventsManager::MergeEvents(std::vector<HVAnalyticsEvent> saved) {
    EventIds known, added;
    for (const HVAnalyticsEvent& event : _events) known.insert(event.ID);
    // The insertion fails both for an id in the queue and for one met earlier in the list. With a
    // queued and a, b, b saved, one b remains and two are skipped.
    const std::size_t skipped =
        std::erase_if(saved, [&](const HVAnalyticsEvent& event) { return !known.insert(event.ID).second; });
    const std::vector<QueuedEvent> older(saved.begin(), saved.end());
    _events.insert(_events.begin(), older.begin(), older.end());
    // Watchers first see these events with the status they were saved with; the reset to New below
    // follows as a status change.
    for (const HVAnalyticsEvent& event : saved) {
        added.insert(event.ID);
        EventAdded.Raise(event);
    }
    _logger.Debug(LoggerContext::EVENTS, "Events merged. Added {0} events. Skipped {1}.", added.size(), skipped);
    UpdateEventsStatus(added, EventStatus::New);
    DropSurplus();
}

void EventsManager::DropSurplus() {
    constexpr std::size_t most = HVAnalyticsSystemConfiguration::MaxQueuedEvents;
    if (_events.size() <= most) return;
    EventIds oldest;
    // The surplus is the front of the queue: with three too many, the first three go.
    for (std::size_t i = 0; i < _events.size() - most; ++i) oldest.insert(_events[i].ID);
    _logger.Warning(LoggerContext::EVENTS, "The queue is full. Dropped {0} events.", oldest.size());
    TryRemoveEventsWithIds(oldest);
}

EventIds EventsManager::SelectEventIdsToSend() const {
    EventIds ids;
    for (const HVAnalyticsEvent& event : _events)
        if (event.Status == EventStatus::New && std::ranges::count(_typesAllowedToSend, event.Type) > 0)
            ids.insert(event.ID);
    return ids;
}

// Walks the queue and not the set, which has no order, so the result is oldest first.
std::vector<const QueuedEvent*> EventsManager::GetEventsByIds(const EventIds& ids) const {
    std::vector<const QueuedEvent*> found;
    for (const QueuedEvent& event : _events)
        if (ids.contains(event.ID)) found.push_back(&event);
    return found;
}

void EventsManager::UpdateEventsStatus(const EventIds& ids, EventStatus status) {
    for (HVAnalyticsEvent& event : _events) {
        if (!ids.contains(event.ID)) continue;
        event.Status = status;
        EventStatusChanged.Raise(event);
    }
}

void EventsManager::TryRemoveEventsWithIds(const EventIds& ids) {
    // The ids are copied out first, because watchers are told after the erasure, when the events
    // no longer exist.
    std::vector<std::string> removed;
    for (const HVAnalyticsEvent& event : _events)
        if (ids.contains(event.ID)) removed.push_back(event.ID);
    std::erase_if(_events, [&](const HVAnalyticsEvent& event) { return ids.contains(event.ID); });
    for (const std::string& id : removed) EventRemoved.Raise(id);
}

} // namespace Client
