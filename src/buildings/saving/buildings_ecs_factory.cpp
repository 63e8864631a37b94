/*
 * Builds the entity of a slot from its definition and, if there is one, its saved record.
 * CreateBuilding sets what all buildings share, then one method for the type adds its own
 * components, levels and children. A missing record is read through OrBlank as a blank one, so new
 * and saved buildings take the same path. The type components come before the storages, since
 * CreateStorages reads them from the building.
 */
#include "buildings/saving/buildings_ecs_factory.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/saved_units.h"
#include "buildings/sectors/create_sector_children.h"
#include "buildings/transport/create_transporters.h"
#include "game/world/core_model.h"
#include "game/world/settings/global_consts_definition.h"

#include <algorithm>

namespace Client {

namespace {

const BuildingStorage& OrBlank(const BuildingStorage* saved) {
    // One blank for all calls, static so that the returned reference stays valid. A reference to a
    // real record lives only as long as that record.
    static const BuildingStorage blank;
    return saved ? *saved : blank;
}

// A build may have allowed more than this one does.
void AddUpgradeComponents(Entity& building, const BuildingStorage& saved) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    // A missing level or one below 1 becomes 1, and the cap is applied last: a saved 7 with a cap
    // of 5 gives 5.
    const auto within = [](std::optional<int> level, int cap) { return std::min(std::max(level.value_or(1), 1), cap); };
    building.Set<CLevelIncome>(within(saved.IncomeLevel, slot.MaxUpgradedIncomeLevel));
    building.Set<CLevelTime>(within(saved.TimeLevel, slot.MaxUpgradedTimeLevel));
    building.Set<CEarnedProduction>(saved.EarnedProduction);
}

} // namespace

Entity& BuildingsEcsFactory::CreateBuilding(int slotIndex, const BuildingStorage* saved) {
    const MissionSlotDefinition& slot = _core.CurrentMissionDef()->Slots.at(slotIndex);
    Entity& building = _game.CreateEntity();
    building.Set<CBuilding>(&slot);
    building.Set<CBuildingIndex>(slotIndex);
    // Either is enough, so a slot that is open at the start stays open even if the record says
    // otherwise.
    building.SetFlag<COpened>(slot.Params->OpenedAtStart || OrBlank(saved).Opened);
    building.SetFlag<CAutomation>(true);
    building.Set<CBuildingType>(slot.Building()->Type);
    // A timer without a positive length is not restored.
    if (saved && saved->Timer && saved->Timer->Max > 0) TryAddTimer(building, saved->Timer);

    switch (slot.Building()->Type) {
    case BuildingType::Sector: MakeSector(building, saved); break;
    case BuildingType::Warehouse: MakeWarehouse(building, saved); break;
    case BuildingType::Transport:
    case BuildingType::Conveyor: MakeCarrier(building, saved); break;
    case BuildingType::Production: MakeProduction(building, saved); break;
    case BuildingType::Trade: MakeTrade(building, saved); break;
    }
    return building;
}

void BuildingsEcsFactory::MakeSector(Entity& building, const BuildingStorage* saved) {
    building.Add<CBuildingSectorType>();
    building.Add<CSectorGatherersUnloadingList>();
    building.Add<CSectorGatherersDockList>();
    AddUpgradeComponents(building, OrBlank(saved));
    CreateGatherers(_game, building, saved, *_configs.Unique<GlobalConstsDefinition>());
    CreateStorages(building, saved);
    CreateGPoints(_game, building, saved, _core.CurMissionNumber());
}

void BuildingsEcsFactory::MakeWarehouse(Entity& building, const BuildingStorage* saved) {
    building.Add<CBuildingWarehouseType>();
    // At least 1, but with no upper limit here, unlike the income and time levels.
    building.Set<CLevelWarehouseCapacity>(std::max(OrBlank(saved).CapacityLevel.value_or(1), 1));
    CreateStorages(building, saved);
}

void BuildingsEcsFactory::MakeCarrier(Entity& building, const BuildingStorage* saved) {
    building.Add<CBuildingTransportType>();
    building.Set<CLevelTransporterUpgrade>(std::max(OrBlank(saved).TransportersSpeedLevel.value_or(1), 1));
    // A carrier has two levels of its own, for its transporters and for its capacity, each at
    // least 1 and each read from a separate field.
    building.Set<CLevelWarehouseCapacity>(std::max(OrBlank(saved).CapacityLevel.value_or(1), 1));
    CreateStorages(building, saved);
    CreateTransporters(_game, building, saved, _configs, _play, _core.CurMissionNumber());
}

void BuildingsEcsFactory::MakeProduction(Entity& building, const BuildingStorage* saved) {
    building.Add<CBuildingProdType>();
    // Without a record this is the state that a blank BuildingStorage begins with.
    building.Set<CProductionState>(OrBlank(saved).State);
    building.Set<COutResource>(GetBuildingSlotDef(building)->Building()->ProdOutResource);
    building.SetFlag<CResTransferCompleted>(OrBlank(saved).ResTransferCompleted);
    AddUpgradeComponents(building, OrBlank(saved));
    CreateStorages(building, saved);
}

// A new mission begins with the ship away.
void BuildingsEcsFactory::MakeTrade(Entity& building, const BuildingStorage* saved) {
    building.Add<CBuildingTradeType>();
    building.Set<CTradeState>(OrBlank(saved).TradeState.value_or(TradeState::WaitingForOrders));
    // The state in a record is not optional, so the record itself is tested here; reading a blank
    // one would not give PostCycle. The trade state above is optional, and falls back also for a
    // record that lacks it.
    building.Set<CProductionState>(saved ? saved->State : ProductionState::PostCycle);
    CreateStorages(building, saved);
}

void BuildingsEcsFactory::CreateStorages(Entity& building, const BuildingStorage* saved) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    const std::vector<StorageData>& records = OrBlank(saved).Storages;
    // This loop only warns. The records it names are dropped because the next loop looks up the
    // indexes of the slot and no others.
    for (const StorageData& record : records) {
        if (record.Index < 0 || record.Index >= slot.Params->StorageCount)
            Log::Warning("[Buildings] {0} has no storage {1}; the saved one is dropped", slot, record.Index);
    }

    std::vector<Entity*> storages;
    // The slot decides how many storages there are, not the record. With a count of 3 and records
    // for 0 and 2, storage 1 is made from a default record.
    for (int index = 0; index < slot.Params->StorageCount; ++index) {
        // If two records have the same index, the first is used.
        const auto found = std::ranges::find(records, index, &StorageData::Index);
        const StorageData record = found != records.end() ? *found : StorageData();
        Entity& storage = *storages.emplace_back(&_game.CreateEntity());
        storage.Add<CStorage>();
        storage.Set<COwner>(building);
        storage.Set<CChildIndex>(index);
        storage.Set<CChildId>(ChildIdOf(building, index));
        storage.Set<CStoredResources>(RestoreUnits(record.Resources, _configs));
        // Depends on CBuildingWarehouseType being there already, so MakeWarehouse must add it
        // before it calls CreateStorages.
        storage.SetFlag<CWarehouseChildStorage>(building.Has<CBuildingWarehouseType>());
    }
    // The list is in the order of the indexes, so the first child is storage 0.
    SetEntitiesChildren<CChildStorages>(building, storages);
}

} // namespace Client
