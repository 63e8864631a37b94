/*
 * Turns the buildings of the current mission into a record and makes them again from one. Load
 * creates and shows a building for each slot, then links them all; Save exports them in slot
 * order.
 */
#include "buildings/saving/buildings_ecs_model.h"

#include "base/log.h"
#include "buildings/model/buildings_view_factory.h"
#include "buildings/model/children.h"
#include "buildings/saving/export_building.h"
#include "buildings/saving/link_buildings.h"
#include "game/world/core_model.h"

#include <algorithm>

namespace Client {

std::shared_ptr<BuildingsStorage> BuildingsEcsModel::Save() {
    std::vector<Entity*> buildings = _game.AllOf<CBuilding, CBuildingIndex>().ToList();
    // Sorted, so that the record does not depend on the order of the group.
    std::ranges::sort(buildings, {}, [](const Entity* building) { return building->GetValue<CBuildingIndex>(); });

    auto record = std::make_shared<BuildingsStorage>();
    record->SegmentId = _core.CurrentMissionDef()->Id;
    for (const Entity* building : buildings) record->Buildings.push_back(ExportBuilding(*building));
    return record;
}

bool BuildingsEcsModel::Load(std::shared_ptr<BuildingsStorage> saved) {
    const MissionDefinition& mission = *_core.CurrentMissionDef();
    // Refused before anything is created. No record at all is a new start and succeeds.
    if (saved && saved->SegmentId != mission.Id) return false;

    const std::vector<BuildingStorage> none, &known = saved ? saved->Buildings : none;
    for (int index = 0; index < std::ssize(mission.Slots); ++index) {
        // Matched by slot id and not by position, so a record still finds its slot after the slots
        // are reordered. Records without a slot are passed over.
        const auto record = std::ranges::find(known, mission.Slots[index].SlotId, &BuildingStorage::BuildingId);
        Show(_factory.CreateBuilding(index, record != known.end() ? &*record : nullptr));
    }
    // Comes last, when all the buildings exist.
    LinkBuildings(_game);
    return true;
}

// A fault in the scene must not cost the player the other buildings, or the save.
void BuildingsEcsModel::Show(Entity& building) {
    try {
        _views.CreateBuildingView(building);
    } catch (...) {
        Log::Exception(Text::Format("[Buildings] Showing {0}", *GetBuildingSlotDef(building)));
    }
}

} // namespace Client
