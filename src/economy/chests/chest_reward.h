#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"

#include <vector>

namespace Client {

// A chest, whose contents are drawn when it is granted.
struct ChestReward : IReward {
    ChestReward() = default;
    explicit ChestReward(DbEntityId chestId) : ChestId(std::move(chestId)) {}

    DbEntityId ChestId;
    std::vector<RewardPtr> AdditionalRewards; // what a pack or a quest lays into its own copy; no file holds them

    std::string LogText() const override { return "[Chest " + ChestId.Id() + "]"; }

    // The chest with nothing of its own, which packs and orders open around their rewards.
    static inline const DbEntityId EmptyChest{"chest_empty_1"};
};

} // namespace Client
