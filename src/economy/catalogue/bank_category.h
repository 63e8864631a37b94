#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/prices/price.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

// Names a shelf of the shop. Each has a row in the table BankCategoryDefinition.
struct BankCategory : TextId<BankCategory> {
    static constexpr std::string_view TypeName = "Vantor.Client.Finance.Types.BankCategory";
    using TextId::TextId;
};

struct BankCategoryDefinition : IDbEntity {
    DbEntityId GameResourcesId; // what the player can get there; may be empty

    Client::BankCategory BankCategory() const { return Client::BankCategory(Id.Id()); }
};

// Where to send a player who cannot pay a GameResourcePrice: the first category of its resource. Without one it throws
// KeyNotFoundError. Every other price has the empty category.
BankCategory GetCategory(const IDbContext& configs, const PricePtr& price);

} // namespace Client
