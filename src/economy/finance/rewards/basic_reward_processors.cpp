/*
 * Grants packs by handing their contents back to FinanceProcessor, with the notices, purchase flag
 * and options of the pack's own grant. With notices enabled the contents are first regrouped into
 * chests.
 */
#include "economy/finance/rewards/basic_reward_processors.h"

#include "core/collections.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"

namespace Client {

namespace {

// A pack of chest A, coins and chest B becomes two chests: A with the coins among its
// AdditionalRewards, and B as it was. An empty pack still gives one empty chest.
std::vector<RewardPtr> PackIntoChests(const PackReward& pack) {
    std::vector<RewardPtr> chests, others;
    for (const RewardPtr& reward : pack.Rewards) {
        if (dynamic_cast<const ChestReward*>(reward.get()))
            chests.push_back(reward);
        else
            AddOnce(others, reward);
    }
    if (chests.empty()) chests.push_back(std::make_shared<ChestReward>(ChestReward::EmptyChest));

    // Rewards are shared and constant, so the extras go into a copy of the first chest and the
    // pack stays unchanged for its next grant.
    const auto first = std::make_shared<ChestReward>(static_cast<const ChestReward&>(*chests.front()));
    first->AdditionalRewards.insert(first->AdditionalRewards.end(), others.begin(), others.end());
    chests.front() = first;
    return chests;
}

} // namespace

std::string EmptyRewardProcessor::GetLabel(const EmptyReward&, LabelOptions) const {
    return LocalizationHelper::GetTranslation("Finance/Free");
}

void PackRewardProcessor::Give(const PackReward& pack, const Grant& grant) {
    const std::vector<RewardPtr> rewards = grant.Options.NotifyEnabled ? PackIntoChests(pack) : pack.Rewards;
    for (const RewardPtr& reward : rewards) _finance.Give(reward, grant.Notices, grant.IsPurchased, grant.Options);
}

} // namespace Client
