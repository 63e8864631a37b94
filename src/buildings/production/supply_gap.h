#pragma once

#include "ecs/contexts/game_context.h"

namespace Client {

// What keeps a production building short of goods: a sector, the boats, a belt, or a building before it. It is the link
// upstream that gives the least of what is asked of it, by the same figures that its window shows. Null when each gives
// enough, and when the narrowest can be improved no more.
Entity* FindSupplyGap(GameContext& game, const Entity& building);

// Whether a building takes longer for a unit than another.
bool IsSlower(const Entity& building, const Entity& other);

} // namespace Client
