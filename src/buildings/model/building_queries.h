#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/contexts/game_context.h"

// Finding the buildings of the loaded mission. For one that it does not have the answer is null, or false.
namespace Client {

Entity* GetBuilding(GameContext& game, int buildingIndex);
Entity* GetBuilding(GameContext& game, const DbEntityId& buildingId); // the first with that BuildingDefinition
Entity* GetSlot(GameContext& game, const DbEntityId& slotId);
Entity* GetWarehouse(GameContext& game);
Entity* GetTradeBuilding(GameContext& game); // the ship

bool IsSlotOpened(GameContext& game, const DbEntityId& slotId);

} // namespace Client
