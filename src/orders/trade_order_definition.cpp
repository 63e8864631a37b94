#include "orders/trade_order_definition.h"

#include "base/math/random.h"
#include "core/tables/raw_table.h"
#include "core/text/strings.h"
#include "economy/finance/rewards/basic_rewards.h"

#include <algorithm>

namespace Client {

namespace {

// The least amount, and the one above the largest.
std::pair<int, int> ReadRewardAmounts(TradeOrderVariantLevelsDefinition::Cell cell) {
    if (!cell) return {0, 0};
    const auto number = [&](std::string_view part) {
        if (const std::optional<int> value = Text::ParseNumber<int>(part)) return *value;
        throw RowValueException(Text::Format("[Error at parsed: expected 'int/int' but found '{0}'", *cell));
    };
    std::string_view text = *cell;
    while (text.starts_with('/')) text.remove_prefix(1);
    while (text.ends_with('/')) text.remove_suffix(1);
    return {number(text.substr(0, text.find('/'))), number(text.substr(text.rfind('/') + 1)) + 1};
}

RewardPtr DrawResourceReward(const GameResourceId& resource, int min, int max) {
    return std::make_shared<GameResourceReward>(resource, Random::Global().Int(min, max));
}

} // namespace

RewardPtr TradeOrderVariantLevelsDefinition::GetRewardFirst() const {
    return DrawResourceReward(RewardResourcesTypeFirst, MinRewardFirst, MaxRewardFirst);
}

RewardPtr TradeOrderVariantLevelsDefinition::GetRewardSecond() const {
    return DrawResourceReward(RewardResourcesTypeSecond, MinRewardSecond, MaxRewardSecond);
}

TradeOrderVariantLevelsDefinition TradeOrderVariantLevelsDefinition::FromCells(DbEntityId missionId,
    TradeOrderSize size, std::string firstResource, Cell firstAmount, std::string secondResource, Cell secondAmount,
    RewardPtr chest) {
    const auto [minFirst, maxFirst] = ReadRewardAmounts(firstAmount);
    const auto [minSecond, maxSecond] = ReadRewardAmounts(secondAmount);
    return {std::move(missionId), GameResourceId(std::move(firstResource)), minFirst, maxFirst,
        GameResourceId(std::move(secondResource)), minSecond, maxSecond, std::move(chest), size};
}

const TradeOrderVariantLevelsDefinition* TradeOrderVariantDefinition::FindRewards(const DbEntityId& mission) const {
    const auto found = std::ranges::find(MissionRewardVariants, mission, &TradeOrderVariantLevelsDefinition::MissionId);
    return found == MissionRewardVariants.end() ? nullptr : &*found;
}

const TradeOrderVariantDefinition* TradeOrderDefinition::FindVariant(TradeOrderSize size) const {
    const auto found = std::ranges::find(Variants, size, &TradeOrderVariantDefinition::Size);
    return found == Variants.end() ? nullptr : &*found;
}

} // namespace Client
