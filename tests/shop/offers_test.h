#pragma once

#include "buildings/managers/manager_cards.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "harness/real_game.h"

namespace Client {

// Until the game ends.
inline BankItemDefinition& EditItem(RealGame& game, const char* id) {
    return const_cast<BankItemDefinition&>(*game.Get<const IDbContext>().Get<BankItemDefinition>(DbEntityId(id)));
}

// Makes an item the price of two to five levels for managers like Wren.
inline BankItemDefinition& MakeManagerOffer(RealGame& game, const char* id, float fakeMult) {
    const auto window = std::make_shared<OfferPackWindowDefinition>();
    window->DiscountTerm = "Finance/DiscountBadge";
    window->FakeMult = fakeMult;
    BankItemDefinition& item = EditItem(game, id);
    item.Window = window;
    item.ViewFilters = {std::make_shared<SpecialManagerLevelOfferViewFilter>(std::vector{2, 5}),
        std::make_shared<ManagerCardTypeViewFilter>()};
    return item;
}

} // namespace Client
