#pragma once

#include "economy/finance/rewards/reward_processor.h"
#include "ecs/contexts/game_context.h"
#include "game/works/building_levels_reward.h"

namespace Client {

class BuildingUpgradeProcessor;

// Raises the main level of a building: its income, its room or its vehicles. On an island without that building the
// reward gives nothing.
class BuildingLevelsRewardProcessor : public RewardProcessor<BuildingLevelsReward> {
public:
    BuildingLevelsRewardProcessor(GameContext& game, BuildingUpgradeProcessor& upgrades)
        : _game(game), _upgrades(upgrades) {}

    void Give(const BuildingLevelsReward& reward, const Grant& grant) override;
    std::string GetLabel(const BuildingLevelsReward& reward, LabelOptions options) const override;

private:
    GameContext& _game;
    BuildingUpgradeProcessor& _upgrades;
};

} // namespace Client
