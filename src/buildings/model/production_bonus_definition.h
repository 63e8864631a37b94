#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/rewards/reward.h"

namespace Client {

// One step of the ladder that multiplies all income for a while.
struct ProductionBonusDefinition : IDbEntity {
    int Index = 0;
    float Duration = 0; // seconds
    float Multiplier = 0;
    PricePtr Price;
    RewardPtr Reward;
};

} // namespace Client
