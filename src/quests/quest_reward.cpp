#include "quests/quest_reward.h"

#include "buildings/managers/manager_cards.h"
#include "buildings/model/production_components.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_reward.h"
#include "economy/chests/chest_reward_controller.h"

#include <algorithm>

namespace Client {

namespace {

bool IsCards(const RewardPtr& reward) { return dynamic_cast<const ManagersCardReward*>(reward.get()) != nullptr; }

RewardPtr WithCardsForThoseInNeed(const RewardPtr& reward, GameContext& game) {
    const auto* named = dynamic_cast<const PackReward*>(reward.get());
    const auto pack = named ? std::make_shared<PackReward>(*named) : std::make_shared<PackReward>(std::vector{reward});
    if (std::ranges::none_of(pack->Rewards, IsCards)) return reward;
    pack->Rewards = CardsForThoseInNeed(game, pack->Rewards);
    return pack;
}

RewardPtr WithSecondsOfIncome(const ChestReward& named, const IDbContext& configs, double incomePerSec) {
    const auto chest = std::make_shared<ChestReward>(named.ChestId);
    chest->ViewId = named.ViewId;
    const ChestDefinition& contents = *configs.Get<ChestDefinition>(named.ChestId);
    for (const auto& [rule, least] : ChestRewardController::GetChestConditionalsMinCount(contents)) {
        if (!dynamic_cast<const IncomeTimeChestConditional*>(rule)) continue;
        chest->AdditionalRewards = {GameResourceReward::Soft(rule->GetRandomAmount() * incomePerSec)};
        break;
    }
    return chest;
}

} // namespace

RewardPtr RewardOfQuest(const MissionTaskDefinition& quest, const IDbContext& configs, GameContext& game) {
    if (const auto* chest = dynamic_cast<const ChestReward*>(quest.Reward.get()))
        return WithSecondsOfIncome(*chest, configs, game.GetValue<CSummaryIncomePerSecIgnoreBonus>());
    return WithCardsForThoseInNeed(quest.Reward, game);
}

} // namespace Client
