#include "buildings/production/standstill.h"

#include "base/time/clock.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/supply_gap.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/upgrade_constraints.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Client {

namespace {

// Of so many seconds at work one may be lost: who loses more than a seventh is marked.
constexpr float WorkForAWait = 6;

// Seconds
constexpr float Pause = 1;          // between two looks for the cause
constexpr float Memory = 60;        // for the share at work
constexpr float StandsForGood = 10; // then that is nothing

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

bool HasNoRoom(const Entity& building) { return FindsNoRoom(building) || IsPalletAlmostFull(building); }

bool GivesToNext(const Entity& building) {
    return building.GetValue<CChildStorages>().First()->Has<CBlockedForTransporters>();
}

// Whoever takes goods from a building: the next one, or a cart.
Entity* FindTaker(Group& takers, const Entity& building) {
    const Entity& store = *building.GetValue<CChildStorages>().First();
    const auto taker =
        std::ranges::find_if(takers, [&](const Entity& e) { return e.GetValue<CSourcesInput>().Contains(store); });
    return taker == takers.end() ? nullptr : &*taker;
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
      _carts(game.AllOf<CTransporter, CWheelTransport>()) {}

void StandstillSystem::Execute() {
    for (Entity& building : _producers) {
        Record& record = _records[&building];
        const bool findsNoRoom = FindsNoRoom(building), findsNoGoods = FindsNoGoods(building);
        record.SinceLook += Clock::Delta();
        const bool blamesCarts = record.NoRoom == StandstillCause::CartsLate; // until they are fast enough
        if (record.SinceLook > Pause && (HasNoRoom(building) || record.ForGoods.AreLong || blamesCarts))
            Look(building, record);

        record.ForRoom.Note(findsNoRoom, 6, 20); // carts that are late come every 15
        record.ForCarts.Note(record.NoRoom == StandstillCause::CartsLate && IsPalletAlmostFull(building), 20, 20);
        record.ForGoods.Note(findsNoGoods, 10, 30); // goods come in batches
        record.NoteWork(!findsNoRoom && !findsNoGoods);
        Mark(building, record);
    }
}

void StandstillSystem::Look(const Entity& building, Record& record) const {
    record.SinceLook = 0;
    record.HasSupplyGap = record.ForGoods.AreLong && FindSupplyGap(_game, building);
    const std::optional<StandstillCause> noRoom = WhyNoRoom(building);
    if (noRoom && record.NoRoom && noRoom != record.NoRoom) record.ForRoom = {}, record.ForCarts = {};
    record.NoRoom = noRoom;
}

// Nothing where what takes the goods is fast enough: it has just been improved, and works off what has piled up.
std::optional<StandstillCause> StandstillSystem::WhyNoRoom(const Entity& building) const {
    using enum StandstillCause;
    if (GivesToNext(building)) {
        const Entity* next = FindTaker(_producers, building);
        if (!next) return {};
        if (const auto cause = HasNoRoom(*next) ? WhyNoRoom(*next) : std::nullopt) return cause; // it holds up both
        const bool isCurable = IsSlower(*next, building) && HasNextLevel(BuildingUpgradeType::Time, *next);
        return isCurable ? std::optional(NextIsSlower) : std::nullopt;
    }

    const Entity* cart = FindTaker(_carts, building);
    if (!cart || IsWarehouseFull()) return WarehouseFull;
    const Entity& carts = *cart->GetValue<COwner>();
    const double asked = GetAskedPerMinute(_game, carts), now = GetCarriedPerMinuteNow(carts);
    const double carried = GetCarriedPerMinute(carts, carts.GetValue<CLevelTransporterUpgrade>());
    if (now < std::min(carried, asked)) return WarehouseFull; // they queue for its last room
    return carried < asked ? std::optional(CartsLate) : std::nullopt;
}

// What the carts bring on one trip fills the last room, so faster ones would not help.
bool StandstillSystem::IsWarehouseFull() const {
    const Entity* warehouse = _warehouses.First();
    if (!warehouse) return false;
    int room = 0;
    for (const Entity& storage : warehouse->GetValue<CChildStorages>()) room += std::max(0, CalcFreeWeight(storage));
    for (const Entity& cart : _carts) room -= cart.Has<COpened>() ? cart.GetValue<CWeightCapacity>() : 0;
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
    Stood = isAtWork ? 0 : Stood + Clock::Delta();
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
    const float share = record.Stood > StandsForGood ? 0 : std::round(record.AtWork * 20) / 20;
    const std::optional<float> atWork = cause ? std::optional(share) : std::nullopt;
    if (std::exchange(record.ShownAtWork, atWork) != atWork) building.Set<CShareAtWork>(atWork);
    MarkBottleneck(building, record);
}

// Soon after each purchase, since players look whether it has helped.
void StandstillSystem::MarkBottleneck(Entity& building, Record& record) const {
    const CStandstill* mark = building.Get<CStandstill>();
    const std::optional<StandstillCause> cause = mark ? std::optional(mark->Value) : std::nullopt;
    record.SinceMark += Clock::Delta();
    if (std::exchange(record.MarkedFor, cause) == cause && (!cause || record.SinceMark < Pause)) return;
    record.SinceMark = 0;
    Entity* bottleneck = cause ? FindBottleneck(building) : nullptr;
    if (std::exchange(record.Bottleneck, bottleneck) == bottleneck) return;
    building.Set<CBottleneck>(bottleneck ? std::optional<EntityWeakRef>(*bottleneck) : std::nullopt);
}

Entity* StandstillSystem::FindBottleneck(const Entity& building) const {
    switch (building.GetValue<CStandstill>()) {
    case StandstillCause::WarehouseFull: {
        Entity* warehouse = _warehouses.First();
        const bool canGrow = warehouse && HasNextLevel(BuildingUpgradeType::WarehouseCapacity, *warehouse);
        return canGrow ? warehouse : _game.AllOf<CBuildingTradeType>().First();
    }
    case StandstillCause::CartsLate: {
        const Entity* cart = FindTaker(_carts, building);
        return cart ? static_cast<Entity*>(cart->GetValue<COwner>()) : nullptr;
    }
    case StandstillCause::NextIsSlower: {
        Entity* next = FindTaker(_producers, building);
        while (next && GivesToNext(*next) && HasNoRoom(*next)) next = FindTaker(_producers, *next);
        return next;
    }
    case StandstillCause::TooLittleWaste:
    case StandstillCause::PreviousIsSlower: break;
    }
    return FindSupplyGap(_game, building);
}

std::optional<StandstillCause> StandstillSystem::CauseOf(const Record& record, const Entity& building) {
    if ((record.ForRoom.AreLong || record.ForCarts.AreLong) && record.NoRoom) return record.NoRoom;
    if (!record.ForGoods.AreLong || !record.HasSupplyGap) return {};
    const bool isFedByBuilding =
        building.GetValue<CSourcesInput>().First()->GetValue<COwner>()->Has<CBuildingProdType>();
    return isFedByBuilding ? StandstillCause::PreviousIsSlower : StandstillCause::TooLittleWaste;
}

} // namespace Client
