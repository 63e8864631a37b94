/*
 * Makes cards by asking one factory after another, and animates a card with the first animator
 * that accepts it. What these throw is logged and goes no further, so one bad reward does not cost
 * the others their cards.
 */
#include "shop/rewards/reward_views.h"

#include "base/log.h"

using namespace Engine;

namespace Client {

std::vector<RewardInfo> RewardViews::CreateViews(
    std::span<const RewardPtr> rewards, Transform& parent, FactoryProcessTypes processType) const {
    std::vector<RewardInfo> cards;
    // A reward without a card leaves no gap: if the second of 3 fails, the result has 2 entries.
    // Match them by RewardInfo::Reward, not by index.
    for (const RewardPtr& reward : rewards)
        if (const Ref<RewardViewItem> view = CreateView(reward, parent, processType)) cards.push_back({reward, view});
    return cards;
}

Ref<RewardViewItem> RewardViews::CreateView(
    const RewardPtr& reward, Transform& parent, FactoryProcessTypes processType) const {
    try {
        // The order of _factories matters: where two of them accept a reward, the earlier one
        // makes the card.
        for (IRewardViewFactory* factory : _factories)
            if (const Ref<RewardViewItem> view = factory->CreateView(reward, parent, processType)) return view;
    } catch (...) {
        // An exception ends the search. Later factories are not asked, and the error below is
        // logged too.
        Log::Exception("Making the card of a reward");
    }
    Log::Error("Cannot create view for reward {0}", reward ? ToText(*reward) : "null");
    return {};
}

void RewardViews::PlayAnimation(const RewardInfo& card, CancellationToken token) const {
    try {
        for (IRewardAnimator* animator : _animators)
            if (animator->CanAnimate(*card.View)) return animator->PlayAnimation(*card.Reward, *card.View, token);
    } catch (...) {
        Log::Exception("Animating the card of a reward");
    }
}

void RewardViews::Destroy(std::vector<RewardInfo>& cards) {
    // The list is emptied before the first card goes, so a second call finds nothing to recycle
    // twice.
    for (const RewardInfo& card : std::exchange(cards, {}))
        if (card.View) card.View->Destroy();
}

} // namespace Client
