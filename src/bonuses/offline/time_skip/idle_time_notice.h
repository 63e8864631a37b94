#pragma once

#include "base/math/big_int.h"
#include "economy/finance/rewards/reward_view_options.h"
#include "economy/notices/notice.h"

#include <string>

namespace Client {

// The player has been given the income of a span of time: a time skip, or the time away.
struct IdleTimeNotice : INotice {
    float Seconds = 0;
    BigInt Amount; // coins
    std::string ViewId;
    Client::RewardScreenType RewardScreenType = {}; // IdleTimeScreen: the coins come out at a tap
};

} // namespace Client
