#include "buildings/production/standstill.h"

#include "base/time/clock.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"

namespace Client {

namespace {

constexpr float LongWait = 6;      // seconds. For a slower neighbour it is some 4 in each cycle
constexpr float WorksForGood = 20; // seconds. Carts that are late come every 15

bool FindsNoRoom(const Entity& building) {
    return building.GetValue<CProductionState>() == ProductionState::PostCycle &&
           !building.Has<CResTransferIsAvailable>() && !building.Has<CResTransferCompleted>();
}

} // namespace

StandstillSystem::StandstillSystem(GameContext& game)
    : _producers(game.AllOf<CBuildingProdType, CProductionState, CChildStorages, COpened>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()) {}

void StandstillSystem::Execute() {
    using enum StandstillCause;
    const Entity* warehouse = _warehouses.First();
    const bool isWarehouseFull = warehouse && IsFull(*warehouse);
    for (Entity& building : _producers) {
        const Entity& store = *building.GetValue<CChildStorages>().First();
        const bool isForNext = store.Has<CBlockedForTransporters>();
        Update(building, isForNext ? NextIsSlower : isWarehouseFull ? WarehouseFull : CartsLate);
    }
}

void StandstillSystem::Update(Entity& building, StandstillCause cause) {
    Record& record = _records[&building];
    if (record.Cause != cause) {
        record = {cause};
        building.Remove<CStandstill>();
    }
    if (FindsNoRoom(building)) {
        record.Waited += Clock::Delta();
        if (record.Waited < LongWait) return;
        record.Worked = 0;
        if (!building.Has<CStandstill>()) building.Set<CStandstill>(cause);
    } else {
        record.Waited = 0;
        record.Worked += Clock::Delta();
        if (record.Worked > WorksForGood) building.Remove<CStandstill>();
    }
}

} // namespace Client
