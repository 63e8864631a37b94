#pragma once

#include "economy/finance/rewards/reward.h"
#include "ecs/contexts/game_context.h"

#include <array>

namespace Vantor {
class IDbContext;
}

namespace Client {

class FinanceProcessor;
struct ChestDefinition;

// What the journal promises for a quest: the picture of a chest, or up to two lines.
struct QuestRewardPreview {
    std::string ChestIcon;
    std::array<std::string, 2> Lines;
};

// A chest with cards in it shows itself, any other the least of its first two currencies.
QuestRewardPreview PreviewQuestChest(
    const ChestDefinition& chest, const FinanceProcessor& finance, double incomePerSecond);

// What is no chest shows its managers' cards in one line and its currencies in the next, as it would be paid now.
QuestRewardPreview PreviewQuestReward(
    const RewardPtr& reward, const IDbContext& configs, const FinanceProcessor& finance, GameContext& game);

} // namespace Client
