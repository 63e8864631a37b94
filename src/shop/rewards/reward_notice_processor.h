/*
 * Shows the reward of a notice in a GetRewardsScreen, using the notice's own texts.
 */
#pragma once

#include "economy/notices/notice_processor.h"
#include "economy/notices/reward_notice.h"
#include "shop/rewards/get_rewards_screen.h"

namespace Client {

class RewardNoticeProcessor : public BaseNoticeProcessor<RewardNotice> {
public:
    explicit RewardNoticeProcessor(ScreenManager& screens) : _screens(screens) {}

    Task<> NotifyAsync(const RewardNotice& notice, CancellationToken token) override {
        // The title of the notice becomes the description. TitleText stays empty, so the window
        // falls back on its own TitleTerm.
        return _screens.ShowAndWaitAsync<GetRewardsScreen>(
            {.DescText = notice.TitleText, .DescExText = notice.DescExText, .Reward = notice.Model}, token);
    }

private:
    ScreenManager& _screens;
};

} // namespace Client
