#pragma once

#include "analytics/analytics_parameter.h"

namespace Client {

enum class AccrualType { Earned, Purchased };

// The client of the outside service that measures how the game is played.
class IMetricsPort {
public:
    using Amounts = std::vector<std::pair<std::string, int>>; // by resource

    virtual ~IMetricsPort() = default;

    virtual void Initialize(const std::string& appKey, const std::string& secretKey) = 0;
    virtual void StartSession() = 0;
    virtual void SetApplicationVersion(const std::string& version) = 0;

    // Empty while there is none
    virtual std::string UserId() const = 0;
    virtual std::string DeviceId() const = 0;

    virtual void CustomEvent(const std::string& name, const TextParameters& parameters) = 0;

    // What the service has charts of its own for
    virtual void Tutorial(int step) = 0;
    virtual void LevelUp(int level, const Amounts& balances) = 0;
    virtual void CurrencyAccrual(int amount, const std::string& currency, AccrualType type) = 0;
    virtual void InAppPurchase(
        const std::string& purchaseId, const std::string& type, int amount, int price, const std::string& currency) = 0;
    virtual void RealPayment(
        const std::string& transactionId, float price, const std::string& productId, const std::string& currency) = 0;

    // What it keeps for each player
    virtual void IncrementUserCounter(const std::string& name, int by) = 0;
    virtual void SetUserData(const Amounts& values) = 0;
};

} // namespace Client
