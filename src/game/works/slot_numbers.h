#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/prices/price.h"
#include "game/works/upgrade_step.h"

namespace Client {

// What a slot earns and costs at its first level, and how that grows. See slot_formulas.h.
struct SlotInitialValuesDefinition : IDbEntity {
    PricePtr PriceToOpen; // before the mission's multiplier

    // Income, or the speed of vehicles, or the room of the warehouse. Each level adds the factor; in a sector it
    // multiplies.
    float StartValue = 0;
    float UpgradeFactor = 0;
    double FirstUpgradePrice = 0; // coins
    float PriceUpgradeMult = 0;   // from one price to the next

    // Seconds a cycle. Each time level takes the factor off; in a sector it is a percentage of speed.
    float StartProdTime = 0;
    float ProdTimeDecrFactor = 0;
    double FirstTimeUpgradePrice = 0;
    float TimeUpgradePriceMultiplier = 0;
};

struct BuildingStepDefinition : UpgradeStep {
    float Value = 0; // multiplies the income; of a carrier, the load of one vehicle
};

// The levels at which a slot makes a leap.
struct SlotMultiplierDefinition : IDbEntity {
    std::vector<BuildingStepDefinition> Steps;
};

} // namespace Client
