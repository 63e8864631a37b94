/*
 * Reads the two amount cells of a reward row and packs them with the resources and the chest. A
 * bad cell throws before the row is built, so no half-filled one comes out.
 */
#include "orders/dormant/order_cells.h"

#include "core/dormant/tables/raw_table.h"
#include "core/text/strings.h"

namespace Client {

namespace {

// The least amount, and the one above the largest.
std::pair<int, int> ReadRewardAmounts(OrderCell cell) {
    // A missing cell skips the + 1 below: it gives {0, 0}, where "0" gives {0, 1}.
    if (!cell) return {0, 0};
    const auto number = [&](std::string_view part) {
        if (const std::optional<int> value = Text::ParseNumber<int>(part)) return *value;
        throw RowValueException(Text::Format("[Error at parsed: expected 'int/int' but found '{0}'", *cell));
    };
    std::string_view text = *cell;
    while (text.starts_with('/')) text.remove_prefix(1);
    while (text.ends_with('/')) text.remove_suffix(1);
    // "3/7" gives {3, 8}. In "5" no slash is found, and npos + 1 wraps to 0, so both ends read the
    // whole text: {5, 6}.
    return {number(text.substr(0, text.find('/'))), number(text.substr(text.rfind('/') + 1)) + 1};
}

} // namespace

TradeOrderVariantLevelsDefinition OrderRewardsFromCells(DbEntityId missionId, TradeOrderSize size,
    std::string firstResource, OrderCell firstAmount, std::string secondResource, OrderCell secondAmount,
    RewardPtr chest) {
    const auto [minFirst, maxFirst] = ReadRewardAmounts(firstAmount);
    const auto [minSecond, maxSecond] = ReadRewardAmounts(secondAmount);
    return {std::move(missionId), GameResourceId(std::move(firstResource)), minFirst, maxFirst,
        GameResourceId(std::move(secondResource)), minSecond, maxSecond, std::move(chest), size};
}

} // namespace Client
