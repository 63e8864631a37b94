#pragma once

#include "shop/rewards/reward_view_factory.h"

#include <span>

namespace Client {

// A reward, and the card that shows it.
struct RewardInfo {
    RewardPtr Reward;
    Engine::Ref<RewardViewItem> View;
};

// Where screens get the cards of rewards, whatever feature these belong to.
class RewardViews {
public:
    RewardViews(std::vector<IRewardViewFactory*> factories, std::vector<IRewardAnimator*> animators)
        : _factories(std::move(factories)), _animators(std::move(animators)) {}

    // An opened card for each reward, in their order. One for which none can be made is logged and left out.
    std::vector<RewardInfo> CreateViews(std::span<const RewardPtr> rewards, Engine::Transform& parent,
        FactoryProcessTypes processType = FactoryProcessTypes::None) const;

    // By the first animator that can, if there is one.
    void PlayAnimation(const RewardInfo& card, CancellationToken token) const;

    static void Destroy(std::vector<RewardInfo>& cards);

private:
    Engine::Ref<RewardViewItem> CreateView(
        const RewardPtr& reward, Engine::Transform& parent, FactoryProcessTypes processType) const;

    std::vector<IRewardViewFactory*> _factories;
    std::vector<IRewardAnimator*> _animators;
};

} // namespace Client
