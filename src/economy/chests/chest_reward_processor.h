#pragma once

#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/rewards/reward_processor.h"

namespace Client {

class FinanceProcessor;

// A chest opens before the player's eyes. They own its contents already.
struct ChestOpenNotice : INotice {
    ChestOpenNotice(
        std::shared_ptr<const ChestReward> reward, const ChestDefinition* chest, std::vector<RewardPtr> actual)
        : Reward(std::move(reward)), Chest(chest), ActualRewards(std::move(actual)) {}

    const std::shared_ptr<const ChestReward> Reward;
    const ChestDefinition* const Chest;
    const std::vector<RewardPtr> ActualRewards;
};

// Rolls a chest and grants what is in it. One notice tells of all that.
class ChestRewardProcessor : public RewardProcessor<ChestReward> {
public:
    ChestRewardProcessor(
        const IDbContext& configs, QEcs::SystemContext& system, QEcs::GameContext& game, FinanceProcessor& finance)
        : _ctx{system, game, configs}, _finance(finance) {}

    void Give(const ChestReward& reward, const Grant& grant) override;

private:
    const ChestConditionalCtx _ctx;
    FinanceProcessor& _finance;
};

} // namespace Client
