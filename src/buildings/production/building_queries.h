#pragma once

#include "ecs/contexts/game_context.h"
#include "game/works/mission_slot_definition.h"

namespace Vantor {
class IDbContext;
}

// Finding the buildings of the loaded mission. For one that it does not have the answer is null, or false.
namespace Client {

Entity* GetBuilding(GameContext& game, int buildingIndex);
Entity* GetBuilding(GameContext& game, const DbEntityId& buildingId); // the first with that BuildingDefinition
Entity* GetSlot(GameContext& game, const DbEntityId& slotId);
Entity* GetTradeBuilding(GameContext& game);

bool IsSlotOpened(GameContext& game, const DbEntityId& slotId);
bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId);

// From a manager to its building, and to the look that this has; the first look if it stands on another island.
Entity* GetSlotForManager(GameContext& game, const Entity& manager);
const VisualStepDefinition* GetVisualStep(GameContext& game, const Entity& manager);
int GetManagerLevel(GameContext& game, const ManagerDefinition& manager); // 0 for one who is not hired, or not here

// With its last look a machine gets a golden sign. The next one is that which lacks the fewest levels for it; null when
// all have theirs.
int GetGoldenSignLevel(const BuildingDefinition& machine);
bool HasGoldenSign(const Entity& machine);
Entity* FindNextGoldenSign(GameContext& game);

// The name of a slot's building in the player's language: "Drift field", and with its number among the slots of that
// building, "Drift field 2".
std::string GetSlotNameTerm(const IDbContext& configs, const DbEntityId& slotId);
std::string GetSlotNameTermWithIndex(const IDbContext& configs, const DbEntityId& slotId);
std::string GetSlotTitle(const IDbContext& configs, const DbEntityId& slotId); // numbered only if there are several

} // namespace Client
