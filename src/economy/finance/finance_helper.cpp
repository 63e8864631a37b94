/*
 * Carries out purchases: it tests several prices as a whole, pays them one after another, raises
 * the events for reports and then hands the reward to the FinanceProcessor. Both forms of
 * ProcessAsync pay through Pay, which measures a cost by the balance before and after.
 */
#include "economy/finance/finance_helper.h"

#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "ui/screens/analytics_screen_name.h"

#include <algorithm>
#include <limits>

namespace Client {

namespace {

std::int64_t AmountForReports(const BigInt& amount) {
    using Limits = std::numeric_limits<std::int64_t>;
    // The clamp is done as BigInt, before the conversion, so that an amount beyond 64 bits ends at
    // the limit.
    return std::clamp<BigInt>(amount, Limits::min(), Limits::max()).ToInt64();
}

} // namespace

Task<> FinanceHelper::ProcessAsync(std::vector<PricePtr> prices, std::string analyticsId, PurchaseAdditionalInfo info) {
    // A single price is tested when it is paid, so that the click on a video is reported even where there is none.
    if (prices.size() > 1 && !AreEnough(prices)) throw NotEnoughResourceException();
    for (const PricePtr& price : prices) co_await Pay(price, analyticsId, info);
}

Task<> FinanceHelper::ProcessAsync(std::vector<PricePtr> prices, RewardPtr reward, RewardViewOptions options,
    std::function<void()> paid, PurchaseAdditionalInfo info) {
    // Tested before paying, so that nothing is taken for a reward that is not there.
    if (!reward) throw ArgumentError("There is no reward", "reward");
    // The prices are copied, not moved, because they are looked at again after the payment.
    co_await ProcessAsync(prices, reward->AnalyticsId, std::move(info));
    if (paid) paid();
    // One price that is not free makes it a purchase. An empty list counts as free.
    const bool isPurchased = !std::ranges::all_of(prices, &IPrice::IsFree);
    co_await _processor.ProcessAsync(std::move(reward), isPurchased, std::move(options));
}

bool FinanceHelper::AreEnough(const std::vector<PricePtr>& prices) const {
    // Sums per resource catch prices that pass singly but not together: with 100 in hand, 60 and
    // 50 each pass IsEnough, yet their sum of 110 does not.
    std::map<GameResourceId, BigInt> sums;
    for (const PricePtr& price : prices) {
        if (!_processor.IsEnough(price)) return false;
        const auto* resource = dynamic_cast<const IResourcePrice*>(price.get());
        if (resource && (sums[resource->Id] += resource->Cost()) > _model.Get(resource->Id)) return false;
    }
    return true;
}

Task<> FinanceHelper::Pay(PricePtr price, std::string analyticsId, PurchaseAdditionalInfo info) {
    if (const auto* video = dynamic_cast<const RewardedVideoPrice*>(price.get()))
        VideoClicked.Raise(video->PlacementId);

    const auto* resource = dynamic_cast<const IResourcePrice*>(price.get());
    // Read before the payment, since the balance afterwards no longer tells it.
    const BigInt before = resource ? _model.Get(resource->Id) : BigInt();
    co_await _processor.ProcessAsync(price, std::move(info));
    if (!resource) co_return;

    // Taken from the balance and not from the price: 100 before and 70 after give a cost of 30. If
    // the payment throws, this is not reached and nothing is reported as spent.
    const BigInt cost = before - _model.Get(resource->Id);
    ResourceSpent.Raise({std::move(analyticsId), resource->Id, AmountForReports(before), AmountForReports(cost)},
        {ScreenManagerUtils::GetTopFilteredScreenInStack(_screens)});
}

} // namespace Client
