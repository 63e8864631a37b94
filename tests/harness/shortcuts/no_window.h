#pragma once

#include "buildings/managers/managers_controller.h"
#include "economy/chests/chest_reward_processor.h"
#include "economy/notices/notice_processor.h"
#include "economy/notices/reward_notice.h"

// Has seen a notice as soon as it comes: for tests in which nobody taps rewards, chests and new managers away.
template <class Notice> struct NoWindow : Client::BaseNoticeProcessor<Notice> {
    Vantor::Task<> NotifyAsync(const Notice&, Vantor::CancellationToken) override { return {}; }
};
