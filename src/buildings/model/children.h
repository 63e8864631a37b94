#pragma once

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "ecs/entities/entity.h"

// Getting from a building to its slot and its children, and back.
namespace Client {

// Null for what is no building.
inline const MissionSlotDefinition* GetBuildingSlotDef(const Entity& building) {
    return building.GetValue<CBuilding>();
}

// "Shredder_01@0": the id of a storage, vehicle or trap.
DbEntityId ChildIdOf(const Entity& building, int index);

// Makes these the building's children of one kind. With none, it does not get the list.
template <std::derived_from<EntityListComponent> List>
void SetEntitiesChildren(Entity& building, const std::vector<Entity*>& children) {
    if (!children.empty()) building.Change<List>()->Value = EntityList(children);
}

// Whether the player has set every trap that the sector can have.
bool HasAllItsTraps(const Entity& sector);

} // namespace Client
