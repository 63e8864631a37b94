#pragma once

#include "analytics/analytics_reporter.h"
#include "base/event.h"

#include <optional>
#include <string>

namespace Client {

struct ResultPurchaseEx {
    RevenueData Product;
    bool IsSuccess = false;
    bool IsRestored = false;                    // it was bought earlier, and the store hands it over again
    std::optional<std::string> ScreenType = {}; // where it was bought
};

// A store that sells for real money, as far as the reports need it. This build has none.
class IInAppManager {
public:
    virtual ~IInAppManager() = default;

    Event<const ResultPurchaseEx&> PurchaseResulted;
};

} // namespace Client
