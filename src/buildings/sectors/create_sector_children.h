#pragma once

#include "ecs/contexts/game_context.h"

// The children that a sector gets when it is created; `saved` is null for one that has never been saved. Both throw
// InvalidOperationError for a sector without count steps.
namespace Client {

struct BuildingStorage;
struct GlobalConstsDefinition;

// All skiffs that it can ever have. Each begins empty: a load that was on its way has been paid for, and is not saved.
void CreateGatherers(
    GameContext& game, Entity& sector, const BuildingStorage* saved, const GlobalConstsDefinition& consts);

// All its traps. Those that were filling begin anew. From the second mission on, an open sector has its first one.
void CreateGPoints(GameContext& game, Entity& sector, const BuildingStorage* saved, int missionNumber);

} // namespace Client
