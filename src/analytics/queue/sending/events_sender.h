#pragma once

#include "analytics/queue/device/apps_flyer_connector.h"
#include "analytics/queue/device/device_info.h"
#include "analytics/queue/events_manager.h"
#include "analytics/queue/hv_analytics_configuration.h"
#include "analytics/queue/sending/hv_analytics_net_manager.h"
#include "analytics/queue/sending/user_manager.h"

namespace Client {

// Makes a batch of all new events. They leave the queue when the server has accepted them, and are new again in every
// other case. Batches may overlap.
class EventsSender {
public:
    EventsSender(EventsManager& events, HVAnalyticsNetManager& net, Preferences& preferences,
        const AppsFlyerConnector& attribution, const HVAnalyticsLogger& logger)
        : _events(events), _net(net), _user(preferences), _attribution(attribution), _logger(logger) {}

    void Setup(HVAnalyticsConfiguration configuration, DeviceInfo device);

    // Both tell whether a batch was accepted.
    Task<bool> TrySendEvents(); // if enough have gathered, or the last batch is long enough ago
    Task<bool> SendEventsForced();

    Event<> EventsSent;

private:
    bool IsBatchDue() const;
    Task<bool> SendEvents();
    std::string BuildRecord(const EventIds& ids);

    EventsManager& _events;
    HVAnalyticsNetManager& _net;
    UserManager _user;
    const AppsFlyerConnector& _attribution;
    const HVAnalyticsLogger& _logger;

    HVAnalyticsConfiguration _configuration;
    DeviceInfo _device;
    std::int64_t _lastSendTime = 0; // seconds since 1970
    int _recordCounter = 0;
};

} // namespace Client
