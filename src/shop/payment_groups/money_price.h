#pragma once

#include "economy/finance/prices/price.h"

namespace Client {

// What a price in real money derives from. The catalogue has none: a store would bring its own kind, and its processor.
struct IMoneyPrice : IPrice {
    float Amount = 0; // in the catalogue; 0 when it names none

protected:
    IMoneyPrice() = default;
};

} // namespace Client
