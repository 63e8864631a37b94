/*
 * Gives the rewards of an order's first variant, shows the notices that come of it and then
 * destroys the order. PayBeforeSailing starts the same payment for delivered orders and does not
 * wait for it. CRequestOrderProcessReward marks a payment that has begun, and PayBeforeSailing
 * passes over orders that have it.
 */
#include "orders/logic/order_payment.h"

#include "base/log.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/notices/notice_controller.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "orders/logic/order_queries.h"

namespace Client {

namespace {

// All rewards come out of one chest: a copy of the variant's own, or the empty one.
RewardPtr PackRewards(const GeneratedOrderModel& variant) {
    const auto own = FindChest(variant);
    auto chest = std::make_shared<ChestReward>(own ? *own : ChestReward(ChestReward::EmptyChest));
    for (const RewardPtr& reward : variant.Rewards) {
        // The variant's own chest is already there as the copy, so adding it again would pay it
        // twice.
        if (!dynamic_cast<const ChestReward*>(reward.get())) chest->AdditionalRewards.push_back(reward);
    }
    return chest;
}

bool IsCoins(const RewardPtr& reward) {
    const auto* resource = dynamic_cast<const IResourceReward*>(reward.get());
    return resource && resource->Id == GameResourceId::SoftCurrency;
}

} // namespace

Task<> OrderPayment::PayAsync(EntityWeakRef order) {
    // Declared outside the try, so that notices gathered before a failure are still shown.
    NoticeCollector told;
    try {
        // The hold ends with the try block, so saving is not blocked while the player looks at the
        // notices.
        const TagHold notSaving(_tags, GameTags::DisableSaving); // no save must find it paid and not yet given
        order->Add<CRequestOrderProcessReward>();
        _finance.Give(PackRewards(GetFirstVariant(*order)->second), told);
    } catch (...) {
        Log::Exception("[TradeOrders] Paying an order");
    }
    co_await _notices.NotifyEachAsync(std::move(told));
    // The order may have gone during the wait, hence the weak reference and the test.
    if (order) order->Destroy();
}

void OrderPayment::PayBeforeSailing() {
    for (Entity& order : _game.AllOf<CTradeOrder, CTradeOrderState>()) {
        const bool isDelivered = order.GetValue<CTradeOrderState>() == TradeOrderState::RewardNotReceived;
        if (!isDelivered || order.Has<CRequestOrderProcessReward>()) continue;
        auto [size, variant] = *GetFirstVariant(order);
        std::erase_if(variant.Rewards, IsCoins);
        // PayAsync reads the variant from the order again, so the copy without coins must be
        // stored first.
        order.Change<COrderGeneratedVariants>()->Value.Set(size, std::move(variant));
        order.Add<CRequestOrderReward>();
        PayAsync(order).Forget();
    }
}

} // namespace Client
