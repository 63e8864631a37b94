#pragma once

#include "orders/trade_order_definition.h"

#include <optional>
#include <string_view>

namespace Client {

// What an order pays, from the cells of a spreadsheet, where "3/7" means 3 to 7 and "5" just 5. Other texts throw
// RowValueException.
using OrderCell = std::optional<std::string_view>;
TradeOrderVariantLevelsDefinition OrderRewardsFromCells(DbEntityId missionId, TradeOrderSize size,
    std::string firstResource, OrderCell firstAmount, std::string secondResource, OrderCell secondAmount,
    RewardPtr chest);

} // namespace Client
