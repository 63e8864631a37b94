#pragma once

#include "bonuses/video/channels/channel_queries.h"
#include "economy/finance/rewards/reward.h"

namespace Client {

struct CReward : ValueComponent<RewardPtr> {}; // attached to a channel's offer

// The counter of the bonus that is on offer or running, which has to be a T.
template <std::derived_from<BonusBaseDefinition> T> int GetCurrentRewardStep(const Entity& channel) {
    return channel.GetValue<CBonusSteps>().Get(GetBonusDef<T>(channel).BonusId);
}

} // namespace Client
