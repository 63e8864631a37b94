#include "buildings/production/standstill.h"

#include "base/time/clock.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/supply_gap.h"

#include <algorithm>
#include <utility>

namespace Client {

namespace {

constexpr float LongWait = 6;      // seconds. For a slower neighbour it is some 4 in each cycle
constexpr float WorksForGood = 20; // seconds. Carts that are late come every 15

// Seconds. The first goods of an island take half a minute.
constexpr float MissedTooMuch = 45, MissedLittle = 30;

bool FindsNoRoom(const Entity& building) {
    return building.GetValue<CProductionState>() == ProductionState::PostCycle &&
           !building.Has<CResTransferIsAvailable>() && !building.Has<CResTransferCompleted>();
}

bool FindsNoGoods(const Entity& building) {
    const ProductionState state = building.GetValue<CProductionState>();
    const Entity* input = building.GetValue<CSourcesInput>().First();
    return (state == ProductionState::Idle || state == ProductionState::Precycle) &&
           !building.Has<CResTransferCompleted>() && input && input->GetValue<CStoredResources>().empty();
}

bool IsFedByBuilding(const Entity& building) {
    return building.GetValue<CSourcesInput>().First()->GetValue<COwner>()->Has<CBuildingProdType>();
}

} // namespace

bool IsShortOfGoods(const Entity& building) {
    using enum StandstillCause;
    const CStandstill* mark = building.Get<CStandstill>();
    return mark && (mark->Value == TooLittleWaste || mark->Value == PreviousIsSlower);
}

StandstillSystem::StandstillSystem(GameContext& game)
    : _producers(game.AllOf<CBuildingProdType, CProductionState, CChildStorages, COpened>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()),
      _carts(game.AllOf<CTransporter, CWheelTransport, COpened>()) {}

void StandstillSystem::Execute() {
    using enum StandstillCause;
    const bool isWarehouseFull = IsWarehouseFull();
    for (Entity& building : _producers) {
        Record& record = _records[&building];
        const bool isForNext = building.GetValue<CChildStorages>().First()->Has<CBlockedForTransporters>();
        NoteRoom(record, building, isForNext ? NextIsSlower : isWarehouseFull ? WarehouseFull : CartsLate);
        NoteGoods(record, building);

        const std::optional<StandstillCause> cause = CauseOf(record, building);
        if (std::exchange(record.Mark, cause) == cause) continue;
        if (cause)
            building.Set<CStandstill>(*cause);
        else
            building.Remove<CStandstill>();
    }
}

// What the carts bring on one trip fills the last room, so faster ones would not help.
bool StandstillSystem::IsWarehouseFull() const {
    const Entity* warehouse = _warehouses.First();
    if (!warehouse) return false;
    int room = 0;
    for (const Entity& storage : warehouse->GetValue<CChildStorages>()) room += std::max(0, CalcFreeWeight(storage));
    for (const Entity& cart : _carts) room -= cart.GetValue<CWeightCapacity>();
    return room <= 0;
}

void StandstillSystem::NoteRoom(Record& record, const Entity& building, StandstillCause cause) {
    if (record.Cause != cause) {
        record.Cause = cause;
        record.Waited = record.Worked = 0;
        record.LacksRoom = false;
    }
    if (FindsNoRoom(building)) {
        record.Waited += Clock::Delta();
        if (record.Waited < LongWait) return;
        record.Worked = 0;
        record.LacksRoom = true;
    } else {
        record.Waited = 0;
        record.Worked += Clock::Delta();
        if (record.Worked > WorksForGood) record.LacksRoom = false;
    }
}

// Goods come in batches, so one wait alone says little.
void StandstillSystem::NoteGoods(Record& record, const Entity& building) {
    const float change = FindsNoGoods(building) ? Clock::Delta() : -Clock::Delta() / 2;
    record.Missed = std::clamp(record.Missed + change, 0.f, MissedTooMuch);
    if (record.Missed >= MissedTooMuch) record.LacksGoods = true;
    if (record.Missed < MissedLittle) record.LacksGoods = false;
}

std::optional<StandstillCause> StandstillSystem::CauseOf(const Record& record, const Entity& building) {
    if (record.LacksRoom) return record.Cause;
    if (!record.LacksGoods || !FindSupplyGap(building)) return {};
    return IsFedByBuilding(building) ? StandstillCause::PreviousIsSlower : StandstillCause::TooLittleWaste;
}

} // namespace Client
