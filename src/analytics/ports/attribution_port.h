#pragma once

#include "analytics/analytics_parameter.h"
#include "base/event.h"

namespace Client {

// The client of the outside service that tells how players came to the game.
class IAttributionPort {
public:
    virtual ~IAttributionPort() = default;

    virtual void Initialize(const std::string& devKey, const std::string& appId) = 0;
    virtual void Start() = 0;
    virtual std::string DeviceId() const = 0; // empty while there is none
    virtual void SendEvent(const std::string& name, const TextParameters& parameters) = 0;

    // The answers come as events, on the main thread: a JSON object, or the text of an error.
    virtual void RequestConversionData(const std::string& receiverName) = 0;
    Event<const std::string&> ConversionDataReceived, ConversionDataFailed;
    Event<const std::string&> AppOpenAttributionReceived, AppOpenAttributionFailed;
};

} // namespace Client
