#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/components/component.h"

// A building has children, entities of their own: storages, vehicles, and in a sector skiffs and traps.
namespace Client {

enum class ChildType { Transporter, GPoint }; // those that are bought one by one

// On the building, in the order of their indices. A list that would be empty is absent.
struct CChildStorages : EntityListComponent {};
struct CChildTransporters : EntityListComponent {};
struct CSectorWorkers : EntityListComponent {};
struct CSectorGPoints : EntityListComponent {};

// On the child
struct COwner : EntityRefComponent {};
struct CChildIndex : ValueComponent<int> {}; // among those of its kind, from 0
// "Shredder_01@0", for skiffs "Gatherer@0". It outlasts a save, but children of different kinds may have the same.
struct CChildId : ValueComponent<DbEntityId> {};

} // namespace Client
