#pragma once

#include "buildings/managers/manager_cards.h"
#include "buildings/managers/managers_controller.h"
#include "screens/managers/rewards/manager_reward_view.h"
#include "shop/rewards/reward_view_factory.h"

namespace Client {

class FinanceProcessor;

// Makes the card for a reward of cards. Its bar stands where it stood before the reward.
class ManagerRewardViewFactory : public RewardViewFactory<ManagersCardReward, ManagerRewardView> {
public:
    ManagerRewardViewFactory(
        AssetProvider& assets, const FinanceProcessor& finance, const ManagersController& managers, GameContext& game)
        : RewardViewFactory(assets, "Reward - Manager"), _finance(finance), _managers(managers), _game(game) {}

private:
    void Fill(ManagerRewardView& view, const std::shared_ptr<const ManagersCardReward>& reward,
        FactoryProcessTypes processType) override;

    const FinanceProcessor& _finance;
    const ManagersController& _managers;
    GameContext& _game;
};

// Runs that bar up to the new count, and counts along as far as the next level.
class ManagerRewardViewAnimator : public IRewardAnimator {
public:
    static constexpr float Duration = 0.5f; // of real time

    bool CanAnimate(const RewardViewItem& item) const override;
    void PlayAnimation(const IReward& reward, RewardViewItem& item, CancellationToken token) override;
};

} // namespace Client
