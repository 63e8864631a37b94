#pragma once

#include "ecs/contexts/game_context.h"

// Finding the buildings of the loaded mission. For one that it does not have the answer is null, or false.
namespace Client {

Entity* GetBuilding(GameContext& game, int buildingIndex);
Entity* GetBuilding(GameContext& game, const DbEntityId& buildingId); // the first with that BuildingDefinition
Entity* GetSlot(GameContext& game, const DbEntityId& slotId);
Entity* GetTradeBuilding(GameContext& game);

bool IsSlotOpened(GameContext& game, const DbEntityId& slotId);
bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId);

} // namespace Client
