#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/prices/price.h"

#include <cstdint>
#include <vector>

namespace Client {

struct SlotParamsDefinition;

enum class ManagerCardType { Low, Middle, High }; // how rare the cards are
enum class ManagerCardColorType { Green, Blue, Violet, LightViolet, LightBlue };
enum class ManagerStatus { Lock, Unlock }; // chests bring no cards of locked ones

// One level of a manager, and what it takes from the level below.
struct ManagerLevelDefinition {
    std::int64_t Multiplier = 0; // of the building's income
    int RequiredCards = 0;
    PricePtr Price;
    // Cogs, not pearls. A chest gives the most that any manager of its type has here, for each card nobody can use.
    int HardPricePerCard = 0;
};

// Somebody who can be hired for a slot, and multiplies its income in all missions of the location.
struct ManagerDefinition : IDbEntity {
    DbEntityId LocationId;
    DbEntityId SlotId;
    const SlotParamsDefinition* Slot = nullptr;

    ManagerCardType CardType = ManagerCardType::Low;
    ManagerStatus Status = ManagerStatus::Lock;
    ManagerCardColorType CardColorType = ManagerCardColorType::Green;
    std::string PrefabName; // template of the figure
    DbEntityId IconName;    // sprite
    std::string NameTerm;

    std::vector<ManagerLevelDefinition> Levels; // from 1 on
    int MaxLevel() const { return static_cast<int>(Levels.size()); }

    // Level 0, not hired, reads as the first. One that does not exist is null, and logged if it has to.
    const ManagerLevelDefinition* GetLevel(int levelId, bool forceExisting) const;
};

std::string ToText(const ManagerDefinition& manager); // "[#Wren Shredder_01 Low]"

} // namespace Client
