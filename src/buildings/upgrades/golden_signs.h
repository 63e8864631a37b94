#pragma once

#include "ecs/contexts/game_context.h"
#include "game/works/building_definition.h"

// With its last look a machine gets a golden sign.
namespace Client {

int GetGoldenSignLevel(const BuildingDefinition& machine);
bool HasGoldenSign(const Entity& machine);
Entity* FindNextGoldenSign(GameContext& game); // that which lacks the fewest levels for it; null when all have theirs

} // namespace Client
