/*
 * Declares the listener that ties the stores' purchase results to the stored purchase counters. It
 * has no public calls beyond its constructor.
 */
#pragma once

#include "analytics/counters/stored_counters.h"
#include "services/reports/money/in_app_manager.h"

#include <vector>

namespace Client {

class AnalyticsManager;
class Whereabouts;

// Counts and reports purchases with real money, also those that fail.
class AnalyticsPurchaseListener {
public:
    // Reported when the result names no screen.
    static constexpr auto UnknownPlace = "Unknown place of purchase";

    AnalyticsPurchaseListener(const AnalyticsManager& analytics, const Whereabouts& now, Preferences& preferences,
        std::vector<IInAppManager*> stores);

private:
    void OnResult(const ResultPurchaseEx& result);
    void LogPurchase(const ResultPurchaseEx& result) const;

    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
    StoredCounters<Counters::PurchaseData> _purchases;
    // One for each store. Declared last, so they are destroyed before the counters that their
    // handlers use.
    std::vector<Subscription> _subscriptions;
};

} // namespace Client
