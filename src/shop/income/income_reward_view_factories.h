/*
 * Ties each of the two income rewards to the view that shows it, by giving the shared
 * RewardViewFactory a reward type and a name.
 */
#pragma once

#include "shop/income/income_rewards.h"
#include "shop/rewards/reward_view_factory.h"

namespace Client {

class DoubleIncomeRewardViewFactory : public RewardViewFactory<DoubleIncomeReward> {
public:
    explicit DoubleIncomeRewardViewFactory(AssetProvider& assets)
        : RewardViewFactory(assets, "Reward - DoubleIncome") {}
};

class OfflineIncomeRewardViewFactory : public RewardViewFactory<OfflineIncomeReward> {
public:
    explicit OfflineIncomeRewardViewFactory(AssetProvider& assets)
        : RewardViewFactory(assets, "Reward - OfflineIncome") {}
};

} // namespace Client
