/*
 * Copies a living building and its children into plain records for the save, and changes nothing
 * in them. ExportBuilding reads the building's own components, then hands each of four child lists
 * to ExportChildren together with the function that makes one record. Flags become booleans. A
 * component that may be missing becomes an optional, so its absence survives the save.
 */
#include "buildings/saving/export_building.h"

#include "buildings/model/children.h"
#include "buildings/model/saved_units.h"

namespace Client {

namespace {

// A missing component gives an empty field rather than a default value, so "no such level" stays
// different from a level of 0.
template <Component T> std::optional<ValueOf<T>> IfPresent(const Entity& entity) {
    const T* component = entity.Get<T>();
    return component ? std::optional(component->Value) : std::nullopt;
}

// The records keep the order of the child list. CreateGatherers depends on that, since it finds a
// skiff's record by its place.
template <Component Children, class Record>
std::vector<Record> ExportChildren(const Entity& building, Record (*exportChild)(const Entity&)) {
    std::vector<Record> records;
    for (const Entity& child : building.GetValue<Children>()) records.push_back(exportChild(child));
    return records;
}

StorageData ExportStorage(const Entity& storage) {
    return {.Index = storage.GetValue<CChildIndex>(),
        .ReservedForLoad = storage.Has<CReservedForLoad>(),
        .ReservedForUnload = storage.Has<CReservedForUnload>(),
        .Resources = ExportUnits(storage.GetValue<CStoredResources>())};
}

TransporterData ExportVehicle(const Entity& vehicle) {
    // A present but empty order list is saved as an empty list, and only a missing one as nothing.
    const COrderList* order = vehicle.Get<COrderList>();
    return {.Index = vehicle.GetValue<CChildIndex>(),
        .Resources = ExportUnits(vehicle.GetValue<CStoredResources>()),
        .OrderList = order ? std::optional(ExportUnits(order->Value)) : std::nullopt,
        .Opened = vehicle.Has<COpened>(),
        .CurrPosition = IfPresent<CMovableLogicPosition>(vehicle),
        .TargetPosition = IfPresent<CMovableTargetPos>(vehicle),
        .RotationY = IfPresent<CMovableTargetRotY>(vehicle),
        .State = vehicle.GetValue<CTransporterState>(),
        .PausedState = IfPresent<CTransporterPausedState>(vehicle),
        .TargetStorageId = IfPresent<CTargetStorageId>(vehicle),
        .Timer = ToStorage(vehicle.Get<CTimer>()),
        .PathCompleted = vehicle.Has<CMovablePathCompleted>()};
}

// Neither place nor state is kept. The last visited point is, so that after a start the skiff goes
// on round the field from there.
SectorWorkerData ExportSkiff(const Entity& skiff) {
    return {.Index = skiff.GetValue<CChildIndex>(),
        .Opened = skiff.Has<COpened>(),
        .LastVisitedPoint = skiff.GetValue<CLastVisitedGPointIndex>()};
}

// For its first frame after a start, in which the game saves, a full trap is Fishing without a countdown. One that was
// being emptied when the game ended is Full with a countdown, which the next start would wait for.
GatheringPointData ExportTrap(const Entity& trap) {
    const CTimer* timer = trap.Get<CTimer>();
    const GPointState state = trap.GetValue<CGPointState>();
    // Fishing with a timer stays Fishing and keeps the timer. Fishing without one and Full with
    // one are both written as Full without a timer. Empty and Gathering pass through unchanged,
    // with whatever timer they have.
    const bool isFull = state == GPointState::Full || (state == GPointState::Fishing && !timer);
    return {.Index = trap.GetValue<CChildIndex>(),
        .Opened = trap.Has<COpened>(),
        .State = isFull ? GPointState::Full : state,
        .Timer = ToStorage(isFull ? nullptr : timer)};
}

} // namespace

BuildingStorage ExportBuilding(const Entity& building) {
    // The slot's id is the key of the record: SplitLevelsUpdateAction compares it with the ids of
    // its slots.
    return {.BuildingId = GetBuildingSlotDef(building)->SlotId,
        .IncomeLevel = IfPresent<CLevelIncome>(building),
        .TimeLevel = IfPresent<CLevelTime>(building),
        .CapacityLevel = IfPresent<CLevelWarehouseCapacity>(building),
        .TransportersSpeedLevel = IfPresent<CLevelTransporterUpgrade>(building),
        .State = building.GetValue<CProductionState>(),
        .ResTransferCompleted = building.Has<CResTransferCompleted>(),
        .TradeState = IfPresent<CTradeState>(building),
        .EarnedProduction = building.GetValue<CEarnedProduction>(),
        .Timer = ToStorage(building.Get<CTimer>()),
        .CycleDuration = building.GetValue<CCycleProdDurationUnscaled>(),
        .Opened = building.Has<COpened>(),
        .GatheringPoints = ExportChildren<CSectorGPoints>(building, ExportTrap),
        .Gatherers = ExportChildren<CSectorWorkers>(building, ExportSkiff),
        .Storages = ExportChildren<CChildStorages>(building, ExportStorage),
        .Transports = ExportChildren<CChildTransporters>(building, ExportVehicle)};
}

} // namespace Client
