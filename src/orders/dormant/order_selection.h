#pragma once

#include "base/event.h"
#include "orders/trade_order_definition.h"

namespace Client {

// Tells which size of an order has been selected, for a window that leaves the decision to another.
class OrderSelection {
public:
    void SelectOrder(TradeOrderSize size) { OnOrderSelected.Raise(size); }
    Event<TradeOrderSize> OnOrderSelected;
};

} // namespace Client
