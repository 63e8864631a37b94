#include "shop/chests/chest_open_notice_processor.h"

#include "buildings/managers/manager_cards.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "shop/chests/open_chest_screen.h"

#include <algorithm>

namespace Client {

namespace {

// Null for two of different kinds.
RewardPtr SumOf(const RewardPtr& one, const RewardPtr& other) {
    if (const auto* amount = dynamic_cast<const IResourceReward*>(one.get())) {
        const auto* more = dynamic_cast<const IResourceReward*>(other.get());
        if (!more || more->Id != amount->Id) return nullptr;
        return std::make_shared<GameResourceBigReward>(amount->Id, amount->Gain() + more->Gain(), amount->ViewId);
    }
    const auto* cards = dynamic_cast<const ManagersCardReward*>(one.get());
    const auto* more = dynamic_cast<const ManagersCardReward*>(other.get());
    if (!cards || !more || more->Id != cards->Id) return nullptr;
    return std::make_shared<ManagersCardReward>(cards->Id, cards->Amount + more->Amount);
}

std::vector<RewardPtr> AddUp(const std::vector<RewardPtr>& rewards) {
    std::vector<RewardPtr> sums;
    for (const RewardPtr& reward : rewards) {
        const auto like =
            std::ranges::find_if(sums, [&](const RewardPtr& sum) { return SumOf(sum, reward) != nullptr; });
        if (like == sums.end())
            sums.push_back(reward);
        else
            *like = SumOf(*like, reward);
    }
    return sums;
}

} // namespace

Task<> ChestOpenNoticeProcessor::NotifyAsync(const ChestOpenNotice& notice, CancellationToken token) {
    return _screens.ShowAndWaitAsync<OpenChestScreen>(
        {notice.Reward, notice.Chest, AddUp(notice.ActualRewards)}, token);
}

} // namespace Client
