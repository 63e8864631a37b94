#pragma once

#include "ecs/contexts/game_context.h"

namespace Client {

// Makes a chain of the mission's buildings, once they all exist: tells vehicles and production buildings from which
// storages they take and to which they deliver, and marks the carriers that serve the ship and the warehouse.
void LinkBuildings(GameContext& game);

} // namespace Client
