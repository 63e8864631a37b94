/*
 * Draws the resource rewards of an order and finds the rows of its definition by size and by
 * island. The way leads from the order to its variant, from there to the row of the mission, and
 * from that row to the two draws. Both searches answer null when nothing fits.
 */
#include "orders/trade_order_definition.h"

#include "base/math/random.h"
#include "economy/finance/rewards/basic_rewards.h"

#include <algorithm>

namespace Client {

namespace {

// The maximum itself is not drawn: 2 and 5 give 2, 3 or 4, and a fixed amount of 3 takes 3 and 4.
RewardPtr DrawResourceReward(const GameResourceId& resource, int min, int max) {
    return std::make_shared<GameResourceReward>(resource, Random::Global().Int(min, max));
}

} // namespace

// Keep the returned reward if the player has seen it, for a second call may give another amount.
RewardPtr TradeOrderVariantLevelsDefinition::GetRewardFirst() const {
    return DrawResourceReward(RewardResourcesTypeFirst, MinRewardFirst, MaxRewardFirst);
}

RewardPtr TradeOrderVariantLevelsDefinition::GetRewardSecond() const {
    return DrawResourceReward(RewardResourcesTypeSecond, MinRewardSecond, MaxRewardSecond);
}

// The first row of the mission wins if there are several. The pointer leads into the vector, so it
// is good only while that is unchanged.
const TradeOrderVariantLevelsDefinition* TradeOrderVariantDefinition::FindRewards(const DbEntityId& mission) const {
    const auto found = std::ranges::find(MissionRewardVariants, mission, &TradeOrderVariantLevelsDefinition::MissionId);
    return found == MissionRewardVariants.end() ? nullptr : &*found;
}

// Searches by the size itself, so a missing size gives null and not its neighbour.
const TradeOrderVariantDefinition* TradeOrderDefinition::FindVariant(TradeOrderSize size) const {
    const auto found = std::ranges::find(Variants, size, &TradeOrderVariantDefinition::Size);
    return found == Variants.end() ? nullptr : &*found;
}

} // namespace Client
