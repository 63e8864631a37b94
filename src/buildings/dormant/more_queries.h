#pragma once

#include "buildings/model/building_queries.h"
#include "game/works/building_definition.h"

namespace Client {

bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId);

// The storage with that CChildId, or null.
Entity* GetStorage(GameContext& game, const DbEntityId& childId);

// The level at which a gate of the income stands, 0 for a position that has none.
int GetIncomeStep(const BuildingDefinition& building, int stepIndex);

} // namespace Client
