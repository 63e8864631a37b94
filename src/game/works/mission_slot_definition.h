#pragma once

#include "game/works/building_definition.h"
#include "game/works/manager_definition.h"
#include "game/works/slot_numbers.h"
#include "game/works/slot_params_definition.h"

namespace Client {

// A slot as one mission has it: with which numbers, and how far it can grow there.
struct MissionSlotDefinition {
    DbEntityId SlotId, MultiplierId, InitialValueId;
    const SlotParamsDefinition* Params = nullptr;
    const SlotMultiplierDefinition* Multiplier = nullptr;
    const SlotInitialValuesDefinition* InitialValue = nullptr;
    const BuildingDefinition* Building() const { return Params->Building; }

    int MaxUpgradedIncomeLevel = 0; // of a carrier, the most vehicles
    int MaxUpgradedTimeLevel = 0;
    double LevelMultiplier = 0; // scales the income and the opening price

    // For the windows of sectors and carriers
    std::string SlotInfoIcon;  // sprite
    std::string SlotInfoTitle; // term

    // The first manager with cards of the automation type runs the slot, if there is one. The others have other cards.
    ManagerCardType AutomationType = ManagerCardType::Low;
    int RequireAutoManagerLevel = 0;
    const std::vector<const ManagerDefinition*>& Managers() const { return Params->Managers; }
    const ManagerDefinition* AutomationManager() const;
    std::vector<const ManagerDefinition*> OtherManagers() const;
};

std::string ToText(const MissionSlotDefinition& slot); // "[Shredder_01 Shredder]"

} // namespace Client
