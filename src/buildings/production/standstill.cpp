#include "buildings/production/standstill.h"

#include "base/time/clock.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/supply_gap.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Client {

namespace {

// Of so many seconds at work one may be lost: who loses more than a seventh is marked.
constexpr float WorkForAWait = 6;

constexpr float Memory = 60; // seconds, for the share at work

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

// The carts let the goods pile up, though the machine still finds room.
bool IsPalletAlmostFull(const Entity& building) {
    constexpr float almost = 80;
    return CalcWeightPercent(building) >= almost;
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

bool DoWorksWaitFor(GameContext& game, const Entity& building) {
    return std::ranges::any_of(
        game.AllOf<CBottleneck>(), [&](const Entity& machine) { return machine.GetValue<CBottleneck>() == &building; });
}

StandstillSystem::StandstillSystem(GameContext& game)
    : _game(game),
      _producers(game.AllOf<CBuildingProdType, CProductionState, CChildStorages, COpened>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()),
      _carts(game.AllOf<CTransporter, CWheelTransport, COpened>()) {}

void StandstillSystem::Execute() {
    using enum StandstillCause;
    const bool isWarehouseFull = IsWarehouseFull();
    for (Entity& building : _producers) {
        Record& record = _records[&building];
        const bool isForNext = building.GetValue<CChildStorages>().First()->Has<CBlockedForTransporters>();
        const StandstillCause noRoom = isForNext ? NextIsSlower : isWarehouseFull ? WarehouseFull : CartsLate;
        if (std::exchange(record.NoRoom, noRoom) != noRoom) record.ForRoom = {}, record.ForCarts = {};

        const bool findsNoRoom = FindsNoRoom(building), findsNoGoods = FindsNoGoods(building);
        record.ForRoom.Note(findsNoRoom, 6, 20); // carts that are late come every 15
        record.ForCarts.Note(noRoom == CartsLate && IsPalletAlmostFull(building), 20, 20);
        record.ForGoods.Note(findsNoGoods, 10, 30); // goods come in batches
        record.NoteWork(!findsNoRoom && !findsNoGoods);
        Mark(building, record);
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

void StandstillSystem::Waits::Note(bool isWaiting, float tooLong, float forGood) {
    Lost = isWaiting ? std::min(Lost + Clock::Delta(), tooLong) : std::max(0.f, Lost - Clock::Delta() / WorkForAWait);
    Worked = isWaiting ? 0 : Worked + Clock::Delta();
    if (Lost >= tooLong) AreLong = true;
    if (Worked > forGood) Lost = 0, AreLong = false;
}

void StandstillSystem::Record::NoteWork(bool isAtWork) {
    Age += Clock::Delta();
    if (Age > 0) AtWork += ((isAtWork ? 1.f : 0.f) - AtWork) * Clock::Delta() / std::min(Age, Memory);
}

void StandstillSystem::Mark(Entity& building, Record& record) {
    const std::optional<StandstillCause> cause = CauseOf(record, building);
    if (std::exchange(record.Mark, cause) != cause) {
        if (cause)
            building.Set<CStandstill>(*cause);
        else
            building.Remove<CStandstill>();
    }
    // In steps, since windows read it.
    const std::optional<float> atWork = cause ? std::optional(std::round(record.AtWork * 20) / 20) : std::nullopt;
    if (std::exchange(record.ShownAtWork, atWork) != atWork) building.Set<CShareAtWork>(atWork);
    MarkBottleneck(building, record);
}

// Piles grow and shrink with every boat, so it looks only now and then, or the answer would waver.
void StandstillSystem::MarkBottleneck(Entity& building, Record& record) const {
    constexpr float pause = 10; // seconds
    const CStandstill* mark = building.Get<CStandstill>();
    const std::optional<StandstillCause> cause = mark ? std::optional(mark->Value) : std::nullopt;
    record.SinceLook += Clock::Delta();
    if (std::exchange(record.LookedFor, cause) == cause && (!cause || record.SinceLook < pause)) return;
    record.SinceLook = 0;
    Entity* bottleneck = cause ? FindBottleneck(building) : nullptr;
    building.Set<CBottleneck>(bottleneck ? std::optional<EntityWeakRef>(*bottleneck) : std::nullopt);
}

Entity* StandstillSystem::FindBottleneck(const Entity& building) const {
    const auto findTaker = [&](Group& takers) -> Entity* {
        const Entity& store = *building.GetValue<CChildStorages>().First();
        const auto taker =
            std::ranges::find_if(takers, [&](const Entity& e) { return e.GetValue<CSourcesInput>().Contains(store); });
        return taker == takers.end() ? nullptr : &*taker;
    };
    switch (building.GetValue<CStandstill>()) {
    case StandstillCause::WarehouseFull: return _warehouses.First();
    case StandstillCause::CartsLate: {
        const Entity* cart = findTaker(_carts);
        return cart ? static_cast<Entity*>(cart->GetValue<COwner>()) : nullptr;
    }
    case StandstillCause::NextIsSlower: return findTaker(_game.AllOf<CBuildingProdType, CSourcesInput, COpened>());
    case StandstillCause::TooLittleWaste:
    case StandstillCause::PreviousIsSlower: break;
    }
    return FindSupplyGap(building);
}

std::optional<StandstillCause> StandstillSystem::CauseOf(const Record& record, const Entity& building) {
    if (record.ForRoom.AreLong || record.ForCarts.AreLong) return record.NoRoom;
    if (!record.ForGoods.AreLong || !FindSupplyGap(building)) return {};
    return IsFedByBuilding(building) ? StandstillCause::PreviousIsSlower : StandstillCause::TooLittleWaste;
}

} // namespace Client
