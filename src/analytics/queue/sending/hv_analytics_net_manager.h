#pragma once

#include "analytics/queue/hv_analytics_logger.h"
#include "engine/web.h"

#include <optional>

namespace Client {

struct SendEventsResult {
    bool Success = false;
    std::optional<std::string> UserId = {};
};

// Brings a record to our server, in up to three attempts.
class HVAnalyticsNetManager {
public:
    HVAnalyticsNetManager(FrameLoop& loop, const HVAnalyticsLogger& logger) : _web(loop), _logger(logger) {}

    void Setup(std::string address) { _address = std::move(address); }
    bool CanSendEvents() const { return !_address.empty(); }

    Task<SendEventsResult> SendJsonRecord(std::string record);

    // Before a time without frames: waits a moment for the attempts that are open, and lets no further one follow them.
    void Settle();

private:
    Engine::Web _web;
    const HVAnalyticsLogger& _logger;
    std::string _address; // holds the key
    CancellationSource _retries;
};

} // namespace Client
