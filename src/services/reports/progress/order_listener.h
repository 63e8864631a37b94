#pragma once

#include "base/event.h"

#include <string>

namespace QEcs {
class GameContext;
}

namespace Client {

class AnalyticsManager;
class Whereabouts;
enum class TradeOrderSize;

// Reports that an order is accepted, and that its reward is claimed.
class AnalyticsOrderListener {
public:
    AnalyticsOrderListener(const AnalyticsManager& analytics, const Whereabouts& now, QEcs::GameContext& game);

private:
    void LogOrder(const std::string& status, TradeOrderSize size) const;

    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
    Subscription _accepted, _claimed;
};

} // namespace Client
