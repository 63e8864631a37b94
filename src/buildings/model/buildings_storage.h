#pragma once

#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "data/save/profile_storage.h"
#include "ecs/components/timer.h"

// The works in the save. Units stand there by the ids of their goods.
namespace Client {

struct StorageData {
    int Index = 0;
    bool ReservedForLoad = false, ReservedForUnload = false; // never read: after a start the vehicles reserve anew
    std::vector<DbEntityId> Resources = {};
};

struct TransporterData {
    int Index = 0;
    std::vector<DbEntityId> Resources = {};
    std::optional<std::vector<DbEntityId>> OrderList = {};
    bool Opened = false;
    std::optional<Vec3> CurrPosition = {}, TargetPosition = {};
    std::optional<float> RotationY = {};
    TransporterState State = TransporterState::Idle;
    std::optional<TransporterState> PausedState = {};
    std::optional<DbEntityId> TargetStorageId = {};
    std::optional<CTimerStorage> Timer = {};
    bool PathCompleted = false;
};

struct SectorWorkerData {
    int Index = 0;
    bool Opened = false;
    int LastVisitedPoint = 0;
};

struct GatheringPointData {
    int Index = 0;
    bool Opened = false;
    GPointState State = GPointState::Full;
    std::optional<CTimerStorage> Timer = {};
};

// One building. As it begins, the record is that of a building of which nothing is known.
struct BuildingStorage {
    DbEntityId BuildingId = {}; // of its slot
    std::optional<int> IncomeLevel = {}, TimeLevel = {}, CapacityLevel = {}, TransportersSpeedLevel = {};
    ProductionState State = ProductionState::Idle;
    bool ResTransferCompleted = false;
    std::optional<Client::TradeState> TradeState = {};
    BigInt EarnedProduction = {};
    std::optional<CTimerStorage> Timer = {};
    float CycleDuration = 0; // for whoever reads the save; the game works it out anew
    bool Opened = false;

    std::vector<GatheringPointData> GatheringPoints = {};
    std::vector<SectorWorkerData> Gatherers = {};
    std::vector<StorageData> Storages = {};
    std::vector<TransporterData> Transports = {};
};

struct BuildingsStorage : IMissionStorageSegment {
    std::vector<BuildingStorage> Buildings;
};

} // namespace Client
