/*
 * Finds buildings by walking the CBuilding group from its start and stopping at the first match,
 * so a lookup takes longer the more slots the mission has. The lookups by index, by building id
 * and by slot id differ only in the test that they hand to FindBuilding. Those by kind take the
 * first entity of a narrower group instead.
 */
#include "buildings/model/building_queries.h"

#include "buildings/model/children.h"

namespace Client {

static Entity* FindBuilding(GameContext& game, const auto& isWanted) {
    for (Entity& building : game.AllOf<CBuilding>()) {
        if (isWanted(building)) return &building;
    }
    return nullptr;
}

Entity* GetBuilding(GameContext& game, int buildingIndex) {
    return FindBuilding(game, [&](const Entity& it) { return it.GetValue<CBuildingIndex>() == buildingIndex; });
}

// Two slots can hold the same building; to reach a particular one of them, go by its slot id with
// GetSlot.
Entity* GetBuilding(GameContext& game, const DbEntityId& buildingId) {
    return FindBuilding(game, [&](const Entity& it) { return GetBuildingSlotDef(it)->Building()->Id == buildingId; });
}

Entity* GetSlot(GameContext& game, const DbEntityId& slotId) {
    return FindBuilding(game, [&](const Entity& it) { return GetBuildingSlotDef(it)->Params->Id == slotId; });
}

Entity* GetWarehouse(GameContext& game) { return game.AllOf<CBuilding, CBuildingWarehouseType>().First(); }
Entity* GetTradeBuilding(GameContext& game) { return game.AllOf<CBuilding, CBuildingTradeType>().First(); }

bool IsSlotOpened(GameContext& game, const DbEntityId& slotId) {
    const Entity* building = GetSlot(game, slotId);
    return building && building->Has<COpened>();
}

} // namespace Client
