#pragma once

#include "core/values/db_entity_id.h"

namespace Client {

// Names something that the player owns an amount of. Each has a row in the table ResourceDefinition.
struct GameResourceId : TextId<GameResourceId> {
    static constexpr std::string_view TypeName = "Vantor.Client.Finance.Types.GameResourceId";
    using TextId::TextId;

    // That of its row. The empty id has none, and throws ArgumentError.
    DbEntityId ToDbEntity() const { return DbEntityId(Id()); }

    static const GameResourceId SoftCurrency;     // coins
    static const GameResourceId HardCurrency;     // pearls
    static const GameResourceId UpgradeCurrency;  // cogs
    static const GameResourceId ActivityCurrency; // wind
    static const GameResourceId Scores;           // stars
};

inline const GameResourceId GameResourceId::SoftCurrency{"SoftCurrency"};
inline const GameResourceId GameResourceId::HardCurrency{"HardCurrency"};
inline const GameResourceId GameResourceId::UpgradeCurrency{"UpgradeCurrency"};
inline const GameResourceId GameResourceId::ActivityCurrency{"ActivityCurrency"};
inline const GameResourceId GameResourceId::Scores{"Scores"};

} // namespace Client
