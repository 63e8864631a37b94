#pragma once

#include "economy/finance/rewards/reward.h"

namespace Client {

// From now on, whatever costs a video is had without watching one.
struct NoAdsReward : IReward {
    std::string LogText() const override { return "NoAdsReward"; }
};

} // namespace Client
