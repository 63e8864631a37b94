#pragma once

#include "economy/catalogue/bank_category.h"
#include "economy/catalogue/bank_item_definition.h"

#include <optional>

namespace Client {

// Where the shop opens; by default, where it likes.
struct BankScreenArgs {
    std::optional<ShopType> Type = {};
    std::optional<BankCategory> Category = {};
};

// The mark of the shop's own screen. In a mission that has none, no button leads there:
//
//     View().SetShopVisible(Screens().GetScreen<IBankScreen>());
struct IBankScreen {
    using Args = BankScreenArgs;
    static inline const BankCategory Chests{"Chests"}, Hard{"Hard"};

    virtual ~IBankScreen() = default;
};

} // namespace Client
