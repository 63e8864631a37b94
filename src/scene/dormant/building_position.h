#pragma once

#include "base/math/vector.h"
#include "ecs/contexts/game_context.h"

#include <optional>

namespace Client {

// Where the building in the mission's slot of that index stands; nothing without such a building or its slot.
std::optional<Vec3> GetBuildingPosition(GameContext& game, int buildingIndex);

} // namespace Client
