#pragma once

#include "economy/chests/chest_reward_processor.h"
#include "economy/notices/notice_processor.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

// Has the chest opened on the screen. What was in it more than once, such as cards of one manager, is added up there.
class ChestOpenNoticeProcessor : public BaseNoticeProcessor<ChestOpenNotice> {
public:
    explicit ChestOpenNoticeProcessor(ScreenManager& screens) : _screens(screens) {}

    Task<> NotifyAsync(const ChestOpenNotice& notice, CancellationToken token) override;

private:
    ScreenManager& _screens;
};

} // namespace Client
