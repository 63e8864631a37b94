#pragma once

#include "ecs/entities/entity.h"

namespace Client {

// What keeps a production building short of goods: a sector, the boats, a belt, or a building before it. Goods pile up
// in front of the slowest place and run short behind it, so that is the first one upstream with a pile. Null when the
// sea gives all that it can.
QEcs::Entity* FindSupplyGap(const QEcs::Entity& building);

} // namespace Client
