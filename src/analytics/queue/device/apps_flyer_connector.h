#pragma once

#include "analytics/ports/attribution_port.h"
#include "analytics/queue/hv_analytics_event.h"
#include "analytics/queue/hv_analytics_logger.h"

namespace Client {

// Asks the attribution service how the player came to the game, and keeps the answer for the records.
class AppsFlyerConnector {
public:
    // What the service says may also come as an event of one of these names, with its text under `PayloadKey`.
    static constexpr auto Init = "INIT_APPSFLYER";
    static constexpr auto ConversionDataReceived = "APPSFLYER_CONVERSION_DATA_RECEIVED";
    static constexpr auto ConversionDataFail = "APPSFLYER_CONVERSION_DATA_FAIL";
    static constexpr auto AppOpenAttributionReceived = "APPSFLYER_APP_OPEN_ATTRIBUTION_DATA_RECEIVED";
    static constexpr auto AppOpenAttributionFail = "APPSFLYER_APP_OPEN_ATTRIBUTION_DATA_FAIL";
    static constexpr auto PayloadKey = "APPSFLYER";

    // There is no port where the service is off.
    AppsFlyerConnector(IAttributionPort* port, const HVAnalyticsLogger& logger) : _port(port), _logger(logger) {}

    void Connect(const std::string& receiverName);
    void Disconnect() { _answers.clear(); }

    bool TryHandle(const std::string& message, const EventParams& params); // no for any other name

    // Nothing until the service has answered and has an id for the device.
    std::optional<EventParams> CreateData() const;

private:
    void OnInitAppsflyer(const std::string& receiverName);
    void ApplyConversionDataSuccess(const std::string& text);
    void Note(std::string_view format, const auto&... arguments) const {
        _logger.Debug(LoggerContext::APPSFLYER, format, arguments...);
    }

    IAttributionPort* const _port;
    const HVAnalyticsLogger& _logger;
    std::vector<Subscription> _answers;
    std::string _deviceId; // empty while there is none
    std::optional<TextParameters> _conversion;
};

} // namespace Client
