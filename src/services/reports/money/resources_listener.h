/*
 * Declares a listener that lives by two subscriptions, one for gains and one for expenses, and
 * keeps no counts of its own.
 */
#pragma once

#include "base/event.h"

namespace Client {

class AnalyticsManager;
class FinanceHelper;
class FinanceProcessor;
class Whereabouts;
struct IReward;
struct PurchaseAdditionalInfo;
struct ResourceSpent;

// Reports all pearls and cogs that are gained or spent.
class AnalyticsResourcesListener {
public:
    AnalyticsResourcesListener(
        const AnalyticsManager& analytics, const Whereabouts& now, FinanceProcessor& finance, FinanceHelper& cashier);

private:
    void OnGranted(const IReward& reward, bool isPurchased, const PurchaseAdditionalInfo& info) const;
    void OnSpent(const ResourceSpent& spent, const PurchaseAdditionalInfo& info) const;

    const AnalyticsManager& _analytics;
    const Whereabouts& _now;
    // Declared after the references, which are thus set before a handler can run and outlast the
    // subscriptions.
    const Subscription _granted, _spent;
};

} // namespace Client
