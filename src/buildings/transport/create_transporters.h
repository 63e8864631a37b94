#pragma once

#include "ecs/contexts/game_context.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

struct BuildingStorage;
struct PlayGameConfig;

// Gives a carrier that is being created one vehicle for each count step; `saved` is null for one that has never been
// saved. Those that cost nothing are open, and so is the first boat from the second mission on. Throws
// InvalidOperationError for a carrier without count steps.
void CreateTransporters(GameContext& game, Entity& carrier, const BuildingStorage* saved, const IDbContext& configs,
    const PlayGameConfig& kinds, int missionNumber);

} // namespace Client
