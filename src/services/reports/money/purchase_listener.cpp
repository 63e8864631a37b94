/*
 * Turns store results into analytics events and a stored purchase count. The constructor
 * subscribes to the given stores, and their results meet in OnResult, which decides whether a
 * result counts as a new purchase. Both new and failed purchases then go through LogPurchase.
 */
#include "services/reports/money/purchase_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "base/log.h"
#include "core/text/strings.h"
#include "services/reports/whereabouts.h"

namespace Client {

AnalyticsPurchaseListener::AnalyticsPurchaseListener(const AnalyticsManager& analytics, const Whereabouts& now,
    Preferences& preferences, std::vector<IInAppManager*> stores)
    : _analytics(analytics), _now(now), _purchases(preferences, AnalyticsSaveFiles::Purchase) {
    for (IInAppManager* store : stores)
        _subscriptions.push_back(store->PurchaseResulted.Subscribe([this](const auto& result) { OnResult(result); }));
}

void AnalyticsPurchaseListener::OnResult(const ResultPurchaseEx& result) {
    // A failed purchase is still reported, as Unconfirmed, but adds neither to the count nor to
    // the revenue. A restored one leaves just the log line, so old purchases are not reported
    // twice.
    if (!result.IsSuccess || result.IsRestored) {
        Log::Info("OnPurchaseCompletedAsync(IsSuccess ? {0}; IsRestored ? {1})", result.IsSuccess, result.IsRestored);
        if (!result.IsRestored) LogPurchase(result);
        return;
    }
    // Must be asked before CountOne changes the counters it reads.
    if (!_purchases->HasPurchased()) _analytics.LogEvent(AnalyticsTriggers::UniquePu);
    // Counted before LogPurchase, so that the reported quantity includes this purchase.
    _purchases.CountOne(&Counters::PurchaseData::Quantity);
    LogPurchase(result);
    _analytics.TrackRevenue(result.Product);
}

void AnalyticsPurchaseListener::LogPurchase(const ResultPurchaseEx& result) const {
    const RevenueData& product = result.Product;
    // A price that does not parse as a number is reported as 0.
    AnalyticsParameters parameters = {RevenueParameter(Text::ParseNumber<double>(product.Price).value_or(0)),
        SkuParameter(product.ProductId),
        PurchaseStatusParameter(result.IsSuccess ? PurchaseStatus::Confirmed : PurchaseStatus::Unconfirmed),
        ScreenTypeParameter(result.ScreenType.value_or(UnknownPlace)), CurrencyParameter(product.IsoCurrencyCode),
        QuantityParameter(_purchases->Quantity), _now.Days(), _now.Level(), _now.Location()};
    if (!product.TransactionID.empty()) parameters.push_back(TransactionIdParameter(product.TransactionID));
    _analytics.LogEvent(AnalyticsTriggers::Purchase, parameters);
}

} // namespace Client
