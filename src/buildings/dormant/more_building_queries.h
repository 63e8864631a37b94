#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/contexts/game_context.h"

namespace Client {

Entity* GetBuilding(GameContext& game, int buildingIndex); // null when there is none
bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId);

} // namespace Client
