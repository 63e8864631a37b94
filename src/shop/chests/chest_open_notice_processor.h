#pragma once

#include "economy/chests/chest_reward_processor.h"
#include "economy/notices/notice_processor.h"
#include "shop/chests/open_chest_screen.h"

namespace Client {

class ChestOpenNoticeProcessor : public BaseNoticeProcessor<ChestOpenNotice> {
public:
    explicit ChestOpenNoticeProcessor(ScreenManager& screens) : _screens(screens) {}

    Task<> NotifyAsync(const ChestOpenNotice& notice, CancellationToken token) override {
        return _screens.ShowAndWaitAsync<OpenChestScreen>({notice.Reward, notice.Chest, notice.ActualRewards}, token);
    }

private:
    ScreenManager& _screens;
};

} // namespace Client
