#pragma once

#include "buildings/model/storage_components.h"
#include "ecs/contexts/game_context.h"

namespace Client {

// Seconds in which the gantry, as it is now, brings these goods from the warehouse aboard.
double CalcLoadingTime(GameContext& game, const Units& goods);

} // namespace Client
