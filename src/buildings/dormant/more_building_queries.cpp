/*
 * Looks up a building by its CBuildingIndex, taking the first match, and tells whether a slot's
 * building has CAutomation; a slot without a building counts as having none.
 */
#include "buildings/dormant/more_building_queries.h"

#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"

namespace Client {

Entity* GetBuilding(GameContext& game, int buildingIndex) {
    for (Entity& building : game.AllOf<CBuilding>()) {
        if (building.GetValue<CBuildingIndex>() == buildingIndex) return &building;
    }
    return nullptr;
}

bool HasSlotAutomation(GameContext& game, const DbEntityId& slotId) {
    const Entity* building = GetSlot(game, slotId);
    return building && building->Has<CAutomation>();
}

} // namespace Client
