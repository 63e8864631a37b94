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

// What the journal promises for a quest: a picture, and up to two lines.
struct QuestRewardPreview {
    std::string Icon;
    std::array<std::string, 2> Lines;
};

// A chest with cards in it shows itself, any other the least of its first two currencies.
QuestRewardPreview PreviewQuestChest(
    const ChestDefinition& chest, const FinanceProcessor& finance, double incomePerSecond);

// A chest as above. A manager has their name beside them or, once they are hired, the level that they rise to. Of all
// else the managers' cards are in one line and the currencies in the next, as they would be paid now.
QuestRewardPreview PreviewQuestReward(
    const RewardPtr& reward, const IDbContext& configs, const FinanceProcessor& finance, GameContext& game);

} // namespace Client
