#pragma once

#include "buildings/production/time_rewind_info.h"
#include "economy/finance/rewards/reward.h"

#include <map>

namespace Client {

// The coins for a span of time, priced before they are granted.
struct IdleTimeCalculatedReward : IReward {
    IdleTimeCalculatedReward() = default;
    IdleTimeCalculatedReward(float initialTime, TimeRewindInfo calculatedInfo)
        : InitialTime(initialTime), CalculatedInfo(std::move(calculatedInfo)) {}

    float InitialTime = 0; // seconds
    TimeRewindInfo CalculatedInfo;

    // Two spans as one. It keeps its picture and its name, but not its effect.
    IdleTimeCalculatedReward& operator+=(const IdleTimeCalculatedReward& other);

    std::string LogText() const override;
};

// The three ways to take the income of the time away: as it is, for pearls, for a video.
enum class IdleTimeRewardType { Default = 0, WithHardMultiplier = 1, WithWelcomeAdsMultiplier = 2 };
using IdleTimeRewards = std::map<IdleTimeRewardType, IdleTimeCalculatedReward>;

} // namespace Client
