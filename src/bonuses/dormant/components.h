#pragma once

#include "economy/finance/rewards/reward.h"
#include "ecs/components/component.h"

namespace Client {

struct CReward : ValueComponent<RewardPtr> {}; // attached to a channel's offer

} // namespace Client
