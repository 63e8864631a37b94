/*
 * Packs the new events into one record, sends it and moves the events through their states. Both
 * public ways of sending end in SendEvents, which marks its batch as Sending before it waits and
 * afterwards removes it or makes it New again. Setup has to come first, since it brings the key
 * and the limits and starts the clock for the timeout.
 */
#include "analytics/queue/sending/events_sender.h"

#include "analytics/queue/event_json.h"
#include "base/time/clock.h"

namespace Client {

void EventsSender::Setup(HVAnalyticsConfiguration configuration, DeviceInfo device) {
    _configuration = std::move(configuration);
    _device = std::move(device);
    // Without this the time would count from 1970, and the first event would be due at once.
    _lastSendTime = Clock::Utc().UnixSeconds();
}

bool EventsSender::IsBatchDue() const {
    const std::size_t count = _events.NewEventsCount();
    if (count == 0) return false;
    // With the defaults, 10 new events are due immediately, while 3 wait until 600 seconds have
    // passed.
    return count >= _configuration.MaxEventsCountToSend ||
           Clock::Utc().UnixSeconds() - _lastSendTime >= _configuration.SendEventsTimeoutInSec;
}

Task<bool> EventsSender::TrySendEvents() { co_return IsBatchDue() && co_await SendEvents(); }

Task<bool> EventsSender::SendEventsForced() {
    if (_events.NewEventsCount() > 0) co_return co_await SendEvents();
    _logger.Debug(LoggerContext::NET, "Cant send events forced. Nothing to send.");
    co_return false;
}

Task<bool> EventsSender::SendEvents() {
    const EventIds ids = _events.SelectEventIdsToSend();
    if (ids.empty() || !_net.CanSendEvents()) co_return false;
    std::string record = BuildRecord(ids);
    // Marked before the wait, so that a batch begun meanwhile does not take the same events.
    _events.UpdateEventsStatus(ids, EventStatus::Sending);
    _logger.Debug(LoggerContext::NET, "Try send event record: {0} with user_id {1}", record, _user.GetUserId());

    SendEventsResult result;
    try {
        result = co_await _net.SendJsonRecord(std::move(record));
    } catch (...) {
        // Left as Sending, the events would not be picked by a later batch.
        _events.UpdateEventsStatus(ids, EventStatus::New);
        throw;
    }
    if (!result.Success) {
        _events.UpdateEventsStatus(ids, EventStatus::New);
        _logger.Debug(LoggerContext::NET, "cant send events.");
        co_return false;
    }

    _events.UpdateEventsStatus(ids, EventStatus::Sent);
    _events.TryRemoveEventsWithIds(ids);
    // A failed batch does not move this time, so a timeout that has run out stays due.
    _lastSendTime = Clock::Utc().UnixSeconds();
    if (result.UserId) _user.TrySaveUserId(*result.UserId);
    EventsSent.Raise();
    _logger.Debug(LoggerContext::NET, "Events sended.");
    co_return true;
}

std::string EventsSender::BuildRecord(const EventIds& ids) {
    // The first record is "1"; a failed batch uses up its number too.
    return CreateJsonRecord({.UserId = _user.GetUserId(),
        .AppId = _configuration.ApiKey,
        .RecordId = std::to_string(++_recordCounter),
        .Device = _device,
        .AppsFlyer = _attribution.CreateData(),
        .Events = _events.GetEventsByIds(ids)});
}

} // namespace Client
