/*
 * Checks one building against its slot definition and logs each gap it finds, without changing
 * anything. Which checks apply depends on the building's type, its transporters and its storage,
 * so one building can give several messages.
 */
#include "buildings/production/missing_links.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/storage_components.h"
#include "game/works/slot_formulas.h"

namespace Client {

void ReportMissingLinks(const Entity& building) {
    // The definition is used unchecked, so the building must have one.
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    const DbEntityId& id = slot.Params->Id;
    const BuildingType type = slot.Building()->Type;
    const bool hasStorage = building.Has<CChildStorages>();

    if (type == BuildingType::Production) {
        if (!building.GetValue<CSourcesInput>().First())
            Log::Error("There is no input storage to entity: {0}", building);
        if (!hasStorage || !slot.Building()->ProdOutResource)
            Log::Error("Slot {0} has no product, or no storage for it", id);
    }
    // One empty list is enough for the message, as a sector is expected to have both kinds of
    // point.
    if (type == BuildingType::Sector && (building.GetValue<CSectorDockRefPointsList>().empty() ||
                                            building.GetValue<CSectorUnloadRefPointList>().empty()))
        Log::Error("There is no target transform in sector entity{0}", building);
    if (const Entity* vehicle = building.GetValue<CChildTransporters>().First()) { // all have the same sources
        if (!vehicle->Has<CSourcesInput>()) Log::Error("There is no input sources for transporter: {0}", *vehicle);
        if (!vehicle->Has<CSourcesOutput>()) Log::Error("There is no output sources for transporter: {0}", *vehicle);
    }
    // Level 1 is what a carrier starts with, so a step has to be found for it.
    if (slot.Building()->IsCarrier() && !FindStep(slot.Multiplier->Steps, 1))
        Log::Error("Slot {0} does not say what its vehicles carry at level 1", id);
    if (building.Has<CBuildingTradeSourceTransport>()) {
        const Entity* gantry = building.GetValue<CChildTransporters>().First();
        if (!gantry)
            Log::Error("There is no any transporter");
        else if (!gantry->GetValue<CSourcesOutput>().First())
            Log::Error("There is no trade building or storage in trade building");
    }
    // A gate above 0 means that some level waits for a manager, which an empty list could not
    // provide.
    if (GetHighestManagerGate(slot) > 0 && slot.Managers().empty())
        Log::Error("Slot {0} has levels that ask for a manager, and no manager", id);

    if (type == BuildingType::Trade) {
        if (!hasStorage) Log::Error("There is no child storage in trade building");
    } else if (type == BuildingType::Warehouse) {
        // A warehouse is judged by its capacity at level 1, not by StorageMaxCapacity, so it has
        // its own branch ahead of the general one.
        if (GetWarehouseCapacity(slot, 1) == 0)
            Log::Error("Slot #ID:{0} have no start value of upgradable capacity : {1}", id, 0);
    } else if (hasStorage && slot.Params->StorageMaxCapacity == 0) {
        // Only a warning, and only for types other than trade and warehouse that do have a
        // storage.
        Log::Warning("For slot #Id:{0} capacity is : {1}", id, 0);
    }
}

} // namespace Client
