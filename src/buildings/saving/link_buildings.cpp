/*
 * Writes the links between buildings into the components of vehicles and storeless consumers, from
 * one source of truth: the Sources in each slot's definition. The input pass reads them forwards,
 * from the taker to its feeders. The output pass reads them backwards, from a carrier to those
 * that name it. The last pass looks through these outputs to find the carriers to be marked, so it
 * has to come last.
 */
#include "buildings/saving/link_buildings.h"

#include "base/log.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"

#include <algorithm>

namespace Client {

namespace {

const std::vector<StorageRef>& SourcesOf(const Entity& building) {
    return GetBuildingSlotDef(building)->Params->Sources;
}

void SetInputStorageRefs(GameContext& game, Entity& building) {
    for (const StorageRef& source : SourcesOf(building)) {
        const Entity* feeder = GetSlot(game, source.Id);
        // A source whose slot has no building, or one without storages, gives no link. The other
        // sources are still linked.
        if (!feeder || !feeder->Has<CChildStorages>()) continue;
        // StorageIdx is a position in the feeder's list of storages, so it has to be below their
        // number.
        Entity& storage = *feeder->GetValue<CChildStorages>()[source.StorageIdx];
        // With vehicles, the fetching is theirs, and each of them gets the storage. Only a
        // building without vehicles takes from it directly.
        if (!building.Has<CChildTransporters>()) building.Change<CSourcesInput>()->Value.Add(storage);
        for (Entity& vehicle : building.GetValue<CChildTransporters>())
            vehicle.Change<CSourcesInput>()->Value.Add(storage);
    }
}

// A carrier unloads into its own storages. Without any, into those of every building that names it as a source.
void SetTransportersOutputRefs(GameContext& game, const Entity& carrier) {
    const auto deliverTo = [&](const Entity& building) {
        for (Entity& storage : building.GetValue<CChildStorages>()) {
            for (Entity& vehicle : carrier.GetValue<CChildTransporters>()) {
                // Vehicles that deliver to a trade building get this flag.
                vehicle.SetFlag<CTransportActiveWhenOrderPresent>(building.Has<CBuildingTradeType>());
                vehicle.Change<CSourcesOutput>()->Value.Add(storage);
            }
        }
    };
    if (carrier.Has<CChildStorages>()) return deliverTo(carrier);
    for (const Entity& building : game.AllOf<CBuilding>()) {
        // Asking for more than none, rather than delivering once per match, matters for a building
        // that takes from two storages of the same carrier: it counts 2, but its storages are
        // added once.
        if (std::ranges::count(SourcesOf(building), GetBuildingSlotDef(carrier)->SlotId, &StorageRef::Id) > 0)
            deliverTo(building);
    }
}

// The first one that delivers to a storage of the building, or null.
Entity* CarrierInto(GameContext& game, const Entity& building) {
    // A vehicle knows only storages, so the building is recognised as the owner of one of them.
    for (const Entity& vehicle : game.AllOf<CTransporter>()) {
        for (const Entity& storage : vehicle.GetValue<CSourcesOutput>()) {
            if (storage.GetValue<COwner>() == &building) return vehicle.GetValue<COwner>();
        }
    }
    return nullptr;
}

void AddComponentsToUniqueBuildings(GameContext& game) {
    const Group& piers = game.AllOf<CBuildingTradeType>();
    // With none, or with two, both marks are left out: the return also skips the warehouse below.
    if (piers.Count() != 1) return Log::Error("There is no trade building or count more than one: {0}", piers.Count());
    Entity* gantry = CarrierInto(game, *piers.First());
    if (!gantry) return Log::Error("You have no transport that have trade building as output: {0}", *piers.First());
    gantry->Add<CBuildingTradeSourceTransport>();

    const Entity* warehouse = GetWarehouse(game);
    if (!warehouse || !warehouse->Has<CChildStorages>())
        return Log::Error("There is no warehouse storages or warehouse has no child storages");
    // Here a missing carrier is accepted without a message, unlike the one for the trade building.
    if (Entity* carts = CarrierInto(game, *warehouse)) carts->Add<CBuildingTransportReady>();
}

} // namespace

void LinkBuildings(GameContext& game) {
    for (Entity& building : game.AllOf<CBuilding>()) {
        if (building.Has<CBuildingProdType>() || building.Has<CBuildingTransportType>())
            SetInputStorageRefs(game, building);
    }
    // Carriers without storages look through all buildings for those that name them, so every
    // building has to exist by now.
    for (const Entity& carrier : game.AllOf<CBuildingTransportType>()) SetTransportersOutputRefs(game, carrier);
    AddComponentsToUniqueBuildings(game);
}

} // namespace Client
