#pragma once

#include "core/values/db_entity_id.h"
#include "economy/chests/chest_conditional.h"

namespace Client {

// A kind of chest. The player gets one as a ChestReward.
struct ChestDefinition : IDbEntity {
    std::string TitleTerm;
    std::string ViewId; // template
    std::string IconId; // sprite, unless the reward has its own
    std::vector<std::shared_ptr<const ChestConditional>> Conditionals;

    // Rolls all its rules but those for seconds of income, in their order.
    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx& ctx) const;
};

} // namespace Client
