/*
 * Works out what a quest pays at the moment it is collected. A reward that is no chest goes back
 * as the very object of the definition. A chest is built anew with the same id and view, so coins
 * that depend on the present income can be laid in without changing the definition.
 */
#include "quests/quest_reward.h"

#include "buildings/model/production_components.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_reward.h"
#include "economy/chests/chest_reward_controller.h"

namespace Client {

namespace {

RewardPtr WithSecondsOfIncome(const ChestReward& named, const IDbContext& configs, double incomePerSec) {
    const auto chest = std::make_shared<ChestReward>(named.ChestId);
    chest->ViewId = named.ViewId;
    const ChestDefinition& contents = *configs.Get<ChestDefinition>(named.ChestId);
    for (const auto& [rule, least] : ChestRewardController::GetChestConditionalsMinCount(contents)) {
        if (!dynamic_cast<const IncomeTimeChestConditional*>(rule)) continue;
        // A draw of 20 at an income of 5 per second adds 100 soft coins.
        chest->AdditionalRewards = {GameResourceReward::Soft(rule->GetRandomAmount() * incomePerSec)};
        break;
    }
    return chest;
}

} // namespace

RewardPtr RewardOfQuest(const MissionTaskDefinition& quest, const IDbContext& configs, GameContext& game) {
    if (const auto* chest = dynamic_cast<const ChestReward*>(quest.Reward.get()))
        return WithSecondsOfIncome(*chest, configs, game.GetValue<CSummaryIncomePerSecIgnoreBonus>());
    return quest.Reward;
}

} // namespace Client
