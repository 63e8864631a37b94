#pragma once

#include "ecs/components/component.h"

namespace Client {

// Why a bubble calls above a building.
struct CWarehouseEmpty : IComponent {}; // it holds next to nothing
struct CWarehouseFull : IComponent {};
struct CManagerCardEnough : IComponent {};           // its manager has the cards for the next level
struct CManagerBonusChannel : EntityRefComponent {}; // that channel offers a bonus for it

} // namespace Client
