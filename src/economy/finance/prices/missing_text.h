#pragma once

#include "economy/finance/prices/price.h"

#include <string>

namespace Client {

class FinanceProcessor;

// "Need 40 more", with the currency's sign. Empty when the player can pay, or when the price is no amount.
std::string MissingText(const PricePtr& price, const FinanceProcessor& finance);

} // namespace Client
