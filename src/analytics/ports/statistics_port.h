#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

namespace Client {

// The client of the outside service that counts events by their typed parameters. It brings its own keys.
class IStatisticsPort {
public:
    struct Parameter {
        std::string Name;
        std::variant<std::int64_t, double, std::string> Value;
    };

    // Its own words for a purchase
    static constexpr auto PurchaseEvent = "purchase";
    static constexpr auto Currency = "currency", TransactionId = "transaction_id", Value = "value";

    virtual ~IStatisticsPort() = default;

    // Whether the device has all that the client needs.
    virtual Task<bool> CheckAndFixDependenciesAsync(CancellationToken token) = 0;
    virtual void LogEvent(const std::string& name, const std::vector<Parameter>& parameters) = 0;
};

} // namespace Client
