/*
 * Maps a price to the shop category that sells its resource, by scanning the category table in
 * order.
 */
#include "economy/catalogue/bank_category.h"

#include "base/text/format.h"
#include "data/definitions/db_context.h"
#include "economy/finance/prices/resource_prices.h"

namespace Client {

BankCategory GetCategory(const IDbContext& configs, const PricePtr& price) {
    const auto* resource = dynamic_cast<const GameResourcePrice*>(price.get());
    // The cast gives null for a null price too, so that also ends in the empty category.
    if (!resource) return {};
    for (const BankCategoryDefinition* category : configs.All<BankCategoryDefinition>())
        if (category->GameResourcesId == resource->Id.ToDbEntity()) return category->BankCategory();
    throw KeyNotFoundError(Text::Format("No category of the shop has '{0}'", resource->Id));
}

} // namespace Client
