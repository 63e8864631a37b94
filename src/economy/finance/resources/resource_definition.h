#pragma once

#include "economy/finance/resources/game_resource_id.h"

#include <vector>

namespace Client {

// Whether the player has one amount for the whole game, or one in each location.
enum class ResourceStorageType { Global = 1, Location = 2 };

// How a resource looks under one skin.
struct ResourceVariantDefinition {
    DbEntityId VariationId;
    std::string DefaultViewId;           // sprite: its icon, as a reward
    std::string ImageForNotEnoughWindow; // sprite
    std::string Term;                    // its name
    std::string Symbol;                  // sprite that stands in texts, in front of an amount
    std::string CurrencyViewId;          // sprite: its icon beside a counter
};

// Something that the player owns an amount of.
struct ResourceDefinition : IDbEntity {
    bool HasNotice = false; // a granted amount is announced
    ResourceStorageType StorageType = {};
    std::vector<ResourceVariantDefinition> ViewVariants; // the first serves where no other fits

    GameResourceId ResourceId() const { return GameResourceId(Id.Id()); }
};

} // namespace Client
