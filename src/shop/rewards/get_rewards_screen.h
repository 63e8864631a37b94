#pragma once

#include "shop/rewards/get_rewards_view.h"
#include "shop/rewards/reward_views.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class ScreenLocker;
}

namespace Client {

// Its texts are translated, and may be empty.
struct GetRewardsArgs {
    std::string TitleText = {}; // without one: "All yours"
    std::string DescText = {}, DescExText = {};
    RewardPtr Reward; // a pack gets a card for each thing in it
};

// Shows what the player has been given. The cards come up one after the other; then it can be closed. No lock holds
// while it is open.
class GetRewardsScreen : public UIWindow<GetRewardsView, GetRewardsArgs> {
public:
    static constexpr auto TitleTerm = "Window/GetReward/ibTitle";

    GetRewardsScreen(const RewardViews& rewardViews, ScreenLocker& locker)
        : _rewardViews(rewardViews), _locker(locker) {}

private:
    Task<> ShowAsync() override;
    Task<> HideAsync() override;
    void OnShow() override;

    void BuildItems(const RewardPtr& reward);
    Task<> AnimateItemsAsync(CancellationToken token);

    const RewardViews& _rewardViews;
    ScreenLocker& _locker;
    std::vector<RewardInfo> _spawnedItems;
};

} // namespace Client
