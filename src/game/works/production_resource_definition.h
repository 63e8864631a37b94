#pragma once

#include "base/text/format.h"
#include "core/values/db_entity_id.h"

namespace Client {

// A good. Its units lie in storages and ride on vehicles: drift waste, flakes, bales.
struct ProductionResourceDefinition : IDbEntity {
    int Weight = 0;              // the room that one unit takes
    std::string DefaultIcon;     // a note for whoever edits the table
    std::string DefaultIconTerm; // sprite
    std::string PrefabTerm;      // template of one unit
    std::string ResNameTerm;
};

inline std::string ToText(const ProductionResourceDefinition& good) {
    return Text::Format("[#{0} Weight={1}]", good.Id, good.Weight);
}

} // namespace Client
