/*
 * Answers small questions about slots, storages and income gates, with false, null or 0 where
 * there is nothing to find.
 */
#include "buildings/dormant/more_queries.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/storage_components.h"

namespace Client {

bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId) {
    const Entity* building = GetSlot(game, slotId);
    return building && building->Has<CAutomation>();
}

Entity* GetStorage(GameContext& game, const DbEntityId& childId) {
    for (Entity& storage : game.AllOf<CStorage, CChildId>()) {
        if (storage.GetValue<CChildId>() == childId) return &storage;
    }
    return nullptr;
}

int GetIncomeStep(const BuildingDefinition& building, int stepIndex) {
    const auto& gates = building.IncomeConstraintSteps;
    // The range is tested before the access: with three gates, positions 0 to 2 give their Level,
    // while -1 and 3 give 0.
    return stepIndex >= 0 && stepIndex < std::ssize(gates) ? gates[stepIndex].Level : 0;
}

} // namespace Client
