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

constexpr float Noticeable = 1 / 7.f; // of a minute. Shorter waits are part of the work
constexpr float HardlyAny = 0.1f;     // is lost, so that a mark goes

// Seconds
constexpr float Pause = 0.5;        // between two looks for the causes: players look whether a purchase has helped
constexpr float FirstGoods = 20;    // until they have come to a new building
constexpr float StandsForGood = 10; // then it does not work at all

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

bool IsWantOfGoods(StandstillCause cause) {
    return cause == StandstillCause::TooLittleWaste || cause == StandstillCause::PreviousIsSlower;
}

bool IsPalletAlmostFull(const Entity& building) {
    constexpr float almost = 80; // percent
    return CalcWeightPercent(building) >= almost;
}

bool HasNoRoom(const Entity& building) { return FindsNoRoom(building) || IsPalletAlmostFull(building); }

bool GivesToNext(const Entity& building) {
    return building.GetValue<CChildStorages>().First()->Has<CBlockedForTransporters>();
}

// To be seen from afar, and more than a cart takes along at first.
bool IsPileLarge(const Entity& building) {
    constexpr int large = 12; // units
    const Entity& store = *building.GetValue<CChildStorages>().First();
    return CalcTotalWeight(store.GetValue<CStoredResources>()) >= large || IsPalletAlmostFull(building);
}

// How many times as fast as usual a bonus makes it.
float PaceOf(const Entity& building) {
    return building.GetValue<CCycleProdDurationUnscaled>() / building.GetValue<CCycleProdDurationScaled>();
}

// Whoever takes goods from a building: the next one, or a cart.
Entity* FindTaker(Group& takers, const Entity& building) {
    const Entity& store = *building.GetValue<CChildStorages>().First();
    const auto taker =
        std::ranges::find_if(takers, [&](const Entity& e) { return e.GetValue<CSourcesInput>().Contains(store); });
    return taker == takers.end() ? nullptr : &*taker;
}

// The machine that it takes its goods from, unless a pile of them lies between.
Entity* FindFeeder(const Entity& machine) {
    constexpr std::size_t pile = 3; // units
    const Entity* store = machine.GetValue<CSourcesInput>().First();
    if (!store || store->GetValue<CStoredResources>().size() >= pile) return nullptr;
    Entity* owner = store->GetValue<COwner>();
    return owner && owner->Has<CBuildingProdType>() ? owner : nullptr;
}

} // namespace

bool IsShortOfGoods(const Entity& building) {
    const CStandstill* mark = building.Get<CStandstill>();
    return mark && IsWantOfGoods(mark->Value);
}

bool DoWorksWaitFor(GameContext& game, const Entity& building) {
    return std::ranges::any_of(
        game.AllOf<CBottleneck>(), [&](const Entity& machine) { return machine.GetValue<CBottleneck>() == &building; });
}

Holdup FindHoldup(const Entity& machine) {
    if (Entity* marked = machine.GetValue<CBottleneck>()) return {marked, machine.GetValue<CShareAtWork>(1)};
    Entity* feeder = FindFeeder(machine);
    if (!feeder || !HasNextLevel(BuildingUpgradeType::Time, *feeder)) return {};
    const float share = machine.GetValue<CCycleProdDurationUnscaled>() / feeder->GetValue<CCycleProdDurationUnscaled>();
    return 1 - share > Noticeable ? Holdup{feeder, share} : Holdup{};
}

Entity* FindWhatSpeedWaitsFor(const Entity& machine) {
    if (const auto [bottleneck, share] = FindHoldup(machine); share < 1) return bottleneck;
    Entity* feeder = FindFeeder(machine);
    return feeder && !IsSlower(machine, *feeder) ? feeder : nullptr;
}

StandstillSystem::StandstillSystem(GameContext& game)
    : _game(game),
      _producers(game.AllOf<CBuildingProdType, CProductionState, CChildStorages, COpened>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()),
      _carts(game.AllOf<CTransporter, CWheelTransport>()) {}

void StandstillSystem::Execute() {
    _sinceLook += Clock::Delta();
    const bool isTimeToLook = _sinceLook >= Pause;
    if (isTimeToLook) _sinceLook = 0;
    for (Entity& building : _producers) {
        LastMinute& past = _past[&building];
        past.Note(building);
        if (isTimeToLook) Mark(building, past);
    }
}

void StandstillSystem::LastMinute::Note(const Entity& building) {
    const auto note = [](float& mean, float now) { mean += (now - mean) * Clock::Delta() / 60; };
    const bool findsNoRoom = FindsNoRoom(building), findsNoGoods = FindsNoGoods(building);
    Age += Clock::Delta();
    Stood = findsNoRoom || findsNoGoods ? Stood + Clock::Delta() : 0;
    note(WithoutRoom, findsNoRoom ? 1 : 0);
    note(WithoutGoods, findsNoGoods && Age > FirstGoods ? 1 : 0);
    note(LeftBehind, !GivesToNext(building) && IsPileLarge(building) ? 1 : 0);
    note(Pace, PaceOf(building));
}

// In steps, since windows read it. Right after a bonus, the waits that came with it count for less.
float StandstillSystem::LastMinute::AtWork(const Entity& building) const {
    const float share = (1 - WithoutRoom - WithoutGoods) * std::max(1.f, Pace / PaceOf(building));
    const float most = Mark && IsWantOfGoods(*Mark) ? 0.95f : 1; // all of it is for one whose pallet fills up
    return Stood > StandsForGood ? 0 : std::round(std::min(share, most) * 20) / 20;
}

// For a new mark it must have done less than its usual work.
bool StandstillSystem::LastMinute::IsLong(float wait, bool isMarkedForIt) const {
    return isMarkedForIt ? wait > HardlyAny : 1 - (1 - wait) * Pace > Noticeable;
}

void StandstillSystem::Mark(Entity& building, LastMinute& past) const {
    const std::optional<StandstillCause> cause = FindCause(building, past);
    const bool isNew = std::exchange(past.Mark, cause) != cause;
    if (isNew) building.Set<CStandstill>(cause);
    const std::optional<float> atWork = cause ? std::optional(past.AtWork(building)) : std::nullopt;
    if (isNew || (cause && building.GetValue<CShareAtWork>() != atWork)) building.Set<CShareAtWork>(atWork);

    Entity* bottleneck = building.Has<CStandstill>() ? FindBottleneck(building) : nullptr;
    if (building.GetValue<CBottleneck>() != bottleneck)
        building.Set<CBottleneck>(bottleneck ? std::optional<EntityWeakRef>(*bottleneck) : std::nullopt);
}

std::optional<StandstillCause> StandstillSystem::FindCause(const Entity& building, const LastMinute& past) const {
    using enum StandstillCause;
    const bool isShort = past.Mark && IsWantOfGoods(*past.Mark), lacksRoom = past.Mark && !isShort;
    if (const auto cause = past.IsLong(past.WithoutRoom, lacksRoom) ? WhyNoRoom(building) : std::nullopt) return cause;
    if (past.IsLong(past.WithoutGoods, isShort) && FindSupplyGap(_game, building)) {
        const Entity& supplier = *building.GetValue<CSourcesInput>().First()->GetValue<COwner>();
        return supplier.Has<CBuildingProdType>() ? PreviousIsSlower : TooLittleWaste;
    }
    constexpr float hardlyFaster = 1.05f;
    if (past.Pace > hardlyFaster && !lacksRoom) return {}; // the pile may come from a bonus
    const bool areCartsLate = past.IsLong(past.LeftBehind, lacksRoom) && WhyNoRoom(building) == CartsLate;
    return areCartsLate ? std::optional(CartsLate) : std::nullopt;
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
        while (next && HasNoRoom(*next) && WhyNoRoom(*next) == StandstillCause::NextIsSlower)
            next = FindTaker(_producers, *next);
        return next;
    }
    case StandstillCause::TooLittleWaste:
    case StandstillCause::PreviousIsSlower: break;
    }
    return FindSupplyGap(_game, building);
}

} // namespace Client
