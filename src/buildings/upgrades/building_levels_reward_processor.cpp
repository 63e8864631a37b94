/*
 * Turns a reward of levels into levels on the building with the reward's id. They go through
 * AddUpgrades, where a purchase ends too, so nothing is paid here and the last level still caps
 * the gift.
 */
#include "buildings/upgrades/building_levels_reward_processor.h"

#include "base/log.h"
#include "buildings/model/building_queries.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"

namespace Client {

void BuildingLevelsRewardProcessor::Give(const BuildingLevelsReward& reward, const Grant&) {
    if (Entity* building = GetBuilding(_game, reward.Id))
        _upgrades.AddUpgrades(GetMainUpgradeType(*building), *building, reward.Amount);
    else
        Log::Warning("There is no building {0} for a reward of levels", reward.Id);
}

// The label shows the full amount, even where the cap lets Give add fewer.
std::string BuildingLevelsRewardProcessor::GetLabel(const BuildingLevelsReward& reward, LabelOptions) const {
    return Text::Format("+{0}", reward.Amount);
}

} // namespace Client
