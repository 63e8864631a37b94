#pragma once

#include "orders/trade_order_definition.h"

namespace Client {

// Knows what wind an order raises, for the panels, which stand on a floor below all that has to do with wind.
class IOrderWind {
public:
    virtual ~IOrderWind() = default;
    virtual std::string WindForOrder(TradeOrderType type) const = 0; // as a tag shows it; empty for none
};

} // namespace Client
