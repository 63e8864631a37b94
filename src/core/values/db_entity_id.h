#pragma once

#include "core/values/text_id.h"

namespace Vantor {

// Names a record of the game's definitions: a mission, a building, a row of prices. Most saved records go by such an id
// too. The empty id stands for no record.
struct DbEntityId : TextId<DbEntityId> {
    static constexpr std::string_view TypeName = "Vantor.DbFramework.Types.DbEntityId";
    using TextId::TextId;

    // That of the only record, in a table that has just one.
    static DbEntityId Single() { return DbEntityId("$_single"); }
};

// What all records of definitions have in common.
struct IDbEntity {
    virtual ~IDbEntity() = default;

    DbEntityId Id;
};

} // namespace Vantor
