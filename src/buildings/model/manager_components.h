#pragma once

#include "ecs/components/component.h"
#include "game/works/manager_definition.h"

// Every manager of the location is an entity of the game context, hired or not.
namespace Client {

struct CManager : ValueComponent<const ManagerDefinition*> {};
struct CManagerLevel : ValueComponent<int> {}; // 0: not hired
struct CCardCount : ValueComponent<int> {};    // collected and not yet spent
struct CIsNew : IComponent {};                 // stays from the first start on, and nothing goes by it
struct CMissingCardCountTillForMaxLevel : ValueComponent<int> {};

struct CAllManagerMaxLevel : IComponent, IUnique {}; // nobody needs another card

} // namespace Client
