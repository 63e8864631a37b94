#pragma once

#include "analytics/analytics_parameter.h"

#include <functional>

namespace Client {

// The client of the social network that hears of purchases. It brings its own keys.
class ISocialPort {
public:
    virtual ~ISocialPort() = default;

    virtual void Initialize(std::function<void()> done) = 0;
    virtual bool IsInitialized() const = 0;
    virtual std::string UserId() const = 0; // empty while there is none

    // The price is exact: "4.99".
    virtual void LogPurchase(const std::string& price, const std::string& currency, const TextParameters& more) = 0;
};

} // namespace Client
