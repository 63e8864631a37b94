#pragma once

#include "core/text/price_text.h"

namespace Client {

// The crossed-out price of a discount. Beside 40 pearls stand 80, not 80.00.
inline std::string PriceBefore(std::string_view price, float mult) {
    std::string before = MakeFakePrice(price, mult);
    if (price.find_first_of(".,") == price.npos && before.ends_with(".00")) before.resize(before.size() - 3);
    return before;
}

} // namespace Client
