/*
 * Ties three kinds of reward to the cards that show them. Each factory hands its base the name of
 * a card asset, and the two that override Fill write the reward's data into the view.
 */
#pragma once

#include "economy/ads/no_ads_reward.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "shop/rewards/chest_reward_view.h"
#include "shop/rewards/game_resource_reward_view.h"
#include "shop/rewards/reward_view_factory.h"

namespace Vantor {
class IDbContext;
}

// The cards of those rewards that need nothing but the economy. One whose icon cannot be found comes without it.
namespace Client {

class FinanceProcessor;
class GameResourceService;
class RewardIcons;

// Takes rewards by the interface IResourceReward, so one factory serves whatever derives from it.
class GameResourceRewardViewFactory : public RewardViewFactory<IResourceReward, GameResourceRewardView> {
public:
    GameResourceRewardViewFactory(AssetProvider& assets, const FinanceProcessor& finance,
        const GameResourceService& resources, const RewardIcons& icons)
        : RewardViewFactory(assets, "Reward - GameResource"), _finance(finance), _resources(resources), _icons(icons) {}

private:
    void Fill(GameResourceRewardView& view, const std::shared_ptr<const IResourceReward>& reward,
        FactoryProcessTypes) override;

    // These are references, not copies, so the services have to outlive the factory.
    const FinanceProcessor& _finance;
    const GameResourceService& _resources;
    const RewardIcons& _icons;
};

class ChestRewardViewFactory : public RewardViewFactory<ChestReward, ChestRewardView> {
public:
    ChestRewardViewFactory(AssetProvider& assets, const IDbContext& configs, const RewardIcons& icons)
        : RewardViewFactory(assets, "Reward - Chest"), _configs(configs), _icons(icons) {}

private:
    void Fill(ChestRewardView& view, const std::shared_ptr<const ChestReward>& reward, FactoryProcessTypes) override;

    // The tables are needed for the title alone; the icon comes from RewardIcons.
    const IDbContext& _configs;
    const RewardIcons& _icons;
};

// Overrides no Fill and names no view type of its own, so this class adds only the asset's name to
// what the base does.
class NoAdsRewardViewFactory : public RewardViewFactory<NoAdsReward> {
public:
    explicit NoAdsRewardViewFactory(AssetProvider& assets) : RewardViewFactory(assets, "Reward - NoAds") {}
};

} // namespace Client
