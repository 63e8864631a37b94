#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/rewards/reward.h"

namespace Client {

// Levels for one building.
struct BuildingLevelsReward : IReward, IMultiplicable {
    DbEntityId Id; // of its BuildingDefinition
    int Amount = 0;

    RewardPtr GetMultiplied(float multiplier) const override; // fractions are not given
    std::string LogText() const override;
};

} // namespace Client
