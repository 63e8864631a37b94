#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"

namespace Client {

// One day of the round of daily gifts. They are given in the order of their table.
struct DailyBonusDefinition : IDbEntity {
    std::string IconName; // a chest needs none
    RewardPtr Reward;
    std::string RewardLabel; // shown as it stands, in every language
};

} // namespace Client
