#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/components/component.h"

namespace Client {

// Why a bubble calls above a building.
struct CWarehouseEmpty : IComponent {}; // it holds next to nothing
struct CWarehouseFull : IComponent {};
struct CManagerCardEnough : IComponent {}; // on a manager with the cards for the next level, and on the building
struct CManagerBonusChannel : EntityRefComponent {}; // that channel offers a bonus for it

// The managers who can be raised and whom the player has seen so in the list, with the level that they had then.
struct CManagersWithUpgrade : DictionaryComponent<DbEntityId, int>, IUnique {};

} // namespace Client
