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
    // Only content that is still being checked may lack one of these.
    bool IsComplete() const { return Params && Params->Building && Multiplier && InitialValue; }

    int MaxUpgradedIncomeLevel = 0; // of a machine or sector; of a carrier, the most vehicles
    int MaxUpgradedTimeLevel = 0;   // of a machine or sector
    double LevelMultiplier = 0;     // scales the income and the opening price

    // For the windows of sectors and carriers
    std::string SlotInfoIcon;  // sprite
    std::string SlotInfoTitle; // term

    // The automation manager is the first with cards of that type; the others have other cards. Every slot runs without
    // one, and only a window that sleeps asks for the level.
    ManagerCardType AutomationType = ManagerCardType::Low;
    int RequireAutoManagerLevel = 0;
    const std::vector<const ManagerDefinition*>& Managers() const { return Params->Managers; }
    const ManagerDefinition* AutomationManager() const;
    std::vector<const ManagerDefinition*> OtherManagers() const;
};

std::string ToText(const MissionSlotDefinition& slot); // "[Shredder_01 Shredder]"

} // namespace Client
