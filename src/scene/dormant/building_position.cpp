/*
 * Goes from the index to the building's entity and on to its first slot view, whose reference
 * point is the result; if either is missing, the optional is empty.
 */
#include "scene/dormant/building_position.h"

#include "buildings/model/building_queries.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/visual_components.h"

namespace Client {

std::optional<Vec3> GetBuildingPosition(GameContext& game, int buildingIndex) {
    const Entity* building = GetBuilding(game, buildingIndex);
    if (!building) return {};
    const auto slot = VisualContext::FirstOrDefaultView<VBuildingSlot>(*building);
    return slot ? std::optional(slot->RefPoint()) : std::nullopt;
}

} // namespace Client
