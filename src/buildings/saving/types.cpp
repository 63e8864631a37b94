/*
 * Tells the registry the names and members of the saved works and of the updates that can be
 * applied to them. The children's records come first, then the building that holds them, then the
 * storage that holds the buildings. The update definitions follow, with their parameters if they
 * have some. The names are strings, so renaming a C++ type or field does not change them, and a
 * new field needs a line of its own here.
 */
#include "buildings/floor.h"
#include "buildings/model/buildings_storage.h"
#include "buildings/saving/works_updates.h"
#include "data/definitions/references.h"
#include "game/works/slot_params_definition.h"

namespace Client {

void DescribeSavedWorks(TypeRegistry& types) {
    // Put before each record's name, as in Client.Buildings.Model.Storage.Items.StorageData. It
    // need not agree with the C++ namespace.
    const std::string items = "Client.Buildings.Model.Storage.Items.";
    types.Describe<StorageData>(items + "StorageData")
        .Member("Index", &StorageData::Index)
        .Member("ReservedForLoad", &StorageData::ReservedForLoad)
        .Member("ReservedForUnload", &StorageData::ReservedForUnload)
        .Member("Resources", &StorageData::Resources);
    // CurrPosition, TargetPosition, RotationY, PausedState and TargetStorageId are empty for a
    // vehicle without them, and SendHome empties them as well.
    types.Describe<TransporterData>(items + "TransporterData")
        .Member("Index", &TransporterData::Index)
        .Member("Resources", &TransporterData::Resources)
        .Member("OrderList", &TransporterData::OrderList)
        .Member("Opened", &TransporterData::Opened)
        .Member("CurrPosition", &TransporterData::CurrPosition)
        .Member("TargetPosition", &TransporterData::TargetPosition)
        .Member("RotationY", &TransporterData::RotationY)
        .Member("State", &TransporterData::State)
        .Member("PausedState", &TransporterData::PausedState)
        .Member("TargetStorageId", &TransporterData::TargetStorageId)
        .Member("Timer", &TransporterData::Timer)
        .Member("PathCompleted", &TransporterData::PathCompleted);
    // Index is written, but CreateGatherers goes by the place of the record in Gatherers, so their
    // order has to be kept.
    types.Describe<SectorWorkerData>(items + "SectorWorkerData")
        .Member("Index", &SectorWorkerData::Index)
        .Member("Opened", &SectorWorkerData::Opened)
        .Member("LastVisitedPoint", &SectorWorkerData::LastVisitedPoint);
    // Here Index is what counts: CreateGPoints searches for it, and the order of these records is
    // free.
    types.Describe<GatheringPointData>(items + "GatheringPointData")
        .Member("Index", &GatheringPointData::Index)
        .Member("Opened", &GatheringPointData::Opened)
        .Member("State", &GatheringPointData::State)
        .Member("Timer", &GatheringPointData::Timer);
    // BuildingId says to which slot the record belongs. The levels are optional, and the last four
    // members hold the children's records.
    types.Describe<BuildingStorage>(items + "BuildingStorage")
        .Member("BuildingId", &BuildingStorage::BuildingId)
        .Member("IncomeLevel", &BuildingStorage::IncomeLevel)
        .Member("TimeLevel", &BuildingStorage::TimeLevel)
        .Member("CapacityLevel", &BuildingStorage::CapacityLevel)
        .Member("TransportersSpeedLevel", &BuildingStorage::TransportersSpeedLevel)
        .Member("State", &BuildingStorage::State)
        .Member("ResTransferCompleted", &BuildingStorage::ResTransferCompleted)
        .Member("TradeState", &BuildingStorage::TradeState)
        .Member("EarnedProduction", &BuildingStorage::EarnedProduction)
        .Member("Timer", &BuildingStorage::Timer)
        .Member("CycleDuration", &BuildingStorage::CycleDuration)
        .Member("Opened", &BuildingStorage::Opened)
        .Member("GatheringPoints", &BuildingStorage::GatheringPoints)
        .Member("Gatherers", &BuildingStorage::Gatherers)
        .Member("Storages", &BuildingStorage::Storages)
        .Member("Transports", &BuildingStorage::Transports);
    // The root of the saved works, which BuildingsEcsModel saves and loads as a whole.
    types.Describe<BuildingsStorage>("Client.Buildings.Model.Storage.BuildingsStorage", "#XS2tVTv+X06E+Ad0O9cYag==")
        .Base<IMissionStorageSegment>()
        .Member("Buildings", &BuildingsStorage::Buildings);

    const std::string updates = "Client.Core.UpdateActions.Definitions.";
    // It has no parameters, since it treats all saved buildings alike.
    types
        .Describe<ResetTransportPositionUpdateActionDef>(
            updates + "ResetTransportPositionUpdateActionDef", "dc3d11af-e84b-4d6c-abe4-9546330e46ee")
        .Base<IUpdateActionDefinition>();
    // SlotIds holds the keys, and Slots the definitions found by them. The action reads only
    // Slots. KeyValue refers to SlotIds by its string, so the two strings have to change together.
    // Parts of 1 would leave each level as it is.
    types
        .Describe<SplitLevelsUpdateActionDef>(
            updates + "SplitLevelsUpdateActionDef", "0264bce6-e75a-4a29-95f0-f9caa4f62c38")
        .Base<IUpdateActionDefinition>()
        .Member("Parts", &SplitLevelsUpdateActionDef::Parts)
        .Member("SlotIds", &SplitLevelsUpdateActionDef::SlotIds)
        .Mark(ForeignKey{typeid(SlotParamsDefinition)})
        .Computed("Slots", &SplitLevelsUpdateActionDef::Slots)
        .Mark(KeyValue{"SlotIds"});
    // This one has no parameters either. It works on entities, where the two above change saved
    // records.
    types
        .Describe<OpenOceanPointsUpdateActionDef>(
            updates + "OpenOceanPointsUpdateActionDef", "188fde70-6dd8-499c-b9ac-2a9a195181a5")
        .Base<IUpdateActionDefinition>();
}

} // namespace Client
