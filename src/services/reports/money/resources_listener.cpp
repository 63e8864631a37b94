/*
 * Reports gains and expenses of two currencies as Economics events. Grants arrive from the finance
 * processor and expenses from the cashier, each through a subscription made in the constructor.
 * Both handlers pass the resource through ReportedCurrency and drop what it does not know.
 */
#include "services/reports/money/resources_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "services/reports/whereabouts.h"

#include <functional>
#include <limits>
#include <optional>

namespace Client {

namespace {

// Decides which resources are reported at all: an empty result makes the caller send nothing. A
// further currency needs its line here.
std::optional<EconomicsCurrencyType> ReportedCurrency(const GameResourceId& resource) {
    if (resource == GameResourceId::HardCurrency) return EconomicsCurrencyType::Hard;
    if (resource == GameResourceId::UpgradeCurrency) return EconomicsCurrencyType::Upgrade;
    return {};
}

} // namespace

// The bound handlers hold the plain this pointer, so the listener must stay at its address while
// the subscriptions last.
AnalyticsResourcesListener::AnalyticsResourcesListener(
    const AnalyticsManager& analytics, const Whereabouts& now, FinanceProcessor& finance, FinanceHelper& cashier)
    : _analytics(analytics),
      _now(now),
      _granted(finance.RewardGranted.Subscribe(std::bind_front(&AnalyticsResourcesListener::OnGranted, this))),
      _spent(cashier.ResourceSpent.Subscribe(std::bind_front(&AnalyticsResourcesListener::OnSpent, this))) {}

void AnalyticsResourcesListener::OnGranted(
    const IReward& reward, bool isPurchased, const PurchaseAdditionalInfo& info) const {
    // A reward of another kind gives null here and leaves at the same check as an unreported
    // resource.
    const auto* gained = dynamic_cast<const IResourceReward*>(&reward);
    const auto currency = gained ? ReportedCurrency(gained->Id) : std::nullopt;
    if (!currency) return;
    // Gains can exceed 64 bits, while the event takes a std::int64_t. Larger amounts are cut to
    // 9223372036854775807 before the conversion.
    const BigInt amount = std::min<BigInt>(gained->Gain(), std::numeric_limits<std::int64_t>::max());
    _analytics.LogEvent(AnalyticsTriggers::Economics,
        {EconomicsStatusParameter(EconomicsStatus::Gained), EconomicsCurrencyParameter(*currency),
            QuantityParameter(amount.ToInt64()), ScreenTypeParameter(info.ScreenType), AccrualParameter(isPurchased),
            _now.Level(), _now.Location()});
}

void AnalyticsResourcesListener::OnSpent(const ResourceSpent& spent, const PurchaseAdditionalInfo& info) const {
    const auto currency = ReportedCurrency(spent.Resource);
    if (!currency) return;
    // Other than a gain, an expense also carries the item's id, the days passed and the value from
    // before it.
    _analytics.LogEvent(AnalyticsTriggers::Economics,
        {EconomicsStatusParameter(EconomicsStatus::Spend), EconomicsCurrencyParameter(*currency),
            CostParameter(spent.Cost), ItemIdParameter(spent.AnalyticsId), ScreenTypeParameter(info.ScreenType),
            _now.Days(), _now.Level(), _now.Location(), BeforeBuyParameter(spent.PrevValue)});
}

} // namespace Client
