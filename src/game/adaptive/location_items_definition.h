#pragma once

#include "core/values/db_entity_id.h"

#include <string>
#include <vector>

namespace Client {

enum class LocationItemType { Sprite, Term, PrefabName };

// A sprite, text or template that has variants, by the name under which the whole game knows it.
struct PrimaryKeyData {
    DbEntityId TermId;
    LocationItemType Type = LocationItemType::Sprite;
};

// What the items are called in one look of the game.
struct LocationItemDefinition {
    DbEntityId LocationId;                        // the variation, as a skin names it
    std::vector<std::string> ItemsVariationNames; // in the order of the items; those at the end may be missing
};

// All items that look different from location to location: a sheet with a row for each item and a column for each look.
struct LocationItemsDefinition : IDbEntity {
    LocationItemsDefinition() { Id = DbEntityId::Single(); }

    std::vector<PrimaryKeyData> IconsDbId;
    std::vector<LocationItemDefinition> LocationItemDefinitions;
};

} // namespace Client
