/*
 * Reckons what sectors catch, what carriers bring and what machines ask, all in units a minute,
 * and compares these to find what is too slow. CalcCarried is the common base: a belt goes through
 * the formula in CalcBelt, while other vehicles are described as Trips and handed to
 * BringPerMinute. Demand and supply are found by following the inputs of machines and vehicles
 * back to their owners. Nothing is kept between calls, so each answer fits the components as they
 * are at that moment.
 */
#include "buildings/production/throughput.h"

#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/standstill.h"
#include "buildings/transport/trips.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/motion/paths.h"
#include "game/works/slot_formulas.h"

#include <algorithm>
#include <numeric>

namespace Client {

namespace {

using IsPlace = bool (*)(const Entity& storage); // whether a vehicle may unload there

bool HasRoomAtAll(const Entity& place) { return place.GetValue<CWeightCapacity>() > 0; }

// The first vehicle speaks for the whole fleet: its inputs, outputs, graph and loading times are
// used for all. Null when the carrier has none, so check before SourcesOf or DriveFleet, which
// need one.
const Entity* FirstVehicle(const Entity& carrier) { return carrier.GetValue<CChildTransporters>().First(); }

std::ptrdiff_t CountOpen(const EntityList& children) {
    return std::ranges::count_if(children, [](const Entity& child) { return child.Has<COpened>(); });
}

// Where its vehicles load now.
std::vector<const Entity*> SourcesOf(const Entity& carrier) {
    // The order matters: DriveFleet answers with one figure for each of these, and
    // GetBroughtInPerMinute looks its own sector up by the same index.
    std::vector<const Entity*> sources;
    for (const Entity& source : FirstVehicle(carrier)->GetValue<CSourcesInput>())
        if (source.GetValue<COwner>()->Has<COpened>() && !source.Has<CBlockedForTransporters>())
            sources.push_back(&source);
    return sources;
}

// From a sector or a machine. A skiff, or the machine itself, holds the next unit ready once its store is full.
Trips::Source ToSource(const Entity& store) {
    const Entity& owner = *store.GetValue<COwner>();
    const bool isSector = owner.Has<CBuildingSectorType>();
    // A machine with a cycle of 12 seconds gives 60 / 12 = 5 a minute.
    const double perMinute = isSector ? GetCaughtPerMinute(owner) : 60 / owner.GetValue<CCycleProdDurationUnscaled>();
    return {.Place = store.GetValue<CParkingInPos>(),
        .PerSecond = perMinute / 60,
        .Room = store.GetValue<CWeightCapacity>(),
        .Ready = isSector ? static_cast<int>(CountOpen(owner.GetValue<CSectorWorkers>())) : 1};
}

// From each of its sources.
std::vector<double> DriveFleet(const Entity& carrier, int level, int more, IsPlace isPlace,
    double mostPerMinute = std::numeric_limits<double>::infinity()) {
    // The carrier must have a vehicle; CalcCarried checks this, and FindBoats returns only
    // carriers with one.
    const EntityList& vehicles = carrier.GetValue<CChildTransporters>();
    const Entity& vehicle = *vehicles.First();
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(carrier);
    const double load = GetVehicleCapacity(slot, level);

    // Loading and unloading times are for one unit, so a load of 4 at 0.5 seconds each takes 2
    // seconds.
    Trips trips{.Ways = Engine::PathGraph::Named(vehicle.GetValue<CMovableParentGraphName>()),
        .Homes = {},
        .Load = load,
        .Speed = GetVehicleSpeed(slot, level),
        .LoadSeconds = load * vehicle.GetValue<CLoadTime>(),
        .UnloadSeconds = load * vehicle.GetValue<CUnloadTime>(),
        .WaitsForTarget = vehicle.Has<CWheelTransport>(),
        .Sources = {},
        .Targets = {},
        .MostPerMinute = mostPerMinute};
    // Homes are taken from the front of the list, as many as are open and the extra ones asked
    // for. With 2 open and 1 more there are 3, but a list that has only 2 still gives 2, so a
    // vehicle beyond its end adds nothing.
    for (auto left = CountOpen(vehicles) + more; const Entity& each : vehicles)
        if (left-- > 0) trips.Homes.push_back(each.GetValue<CParkingInPos>());
    for (const Entity* store : SourcesOf(carrier)) trips.Sources.push_back(ToSource(*store));
    // A sector without traps gives nothing. Where all are so, it is the ways that count.
    const bool isDry = std::ranges::all_of(trips.Sources, [](const Trips::Source& it) { return it.PerSecond == 0; });
    // Equal rates let fleets and levels still be compared by their ways. One source that gives
    // something is enough to leave the dry ones at 0.
    for (Trips::Source& source : trips.Sources)
        if (isDry) source.PerSecond = 1;
    for (const Entity& place : vehicle.GetValue<CSourcesOutput>())
        if (isPlace(place)) trips.Targets.push_back(place.GetValue<CParkingOutPos>());
    // Without a graph nothing is brought, but there is still a zero for each source, so that an
    // index into the result holds.
    return trips.Ways ? BringPerMinute(trips) : std::vector<double>(trips.Sources.size());
}

// All of a belt stands while an item unloads, and its items keep a distance.
double CalcBelt(const Entity& belt, int level, int more) {
    constexpr double pause = 0.2, gap = 0.1; // seconds in which an item jumps to the start, and follows another
    const EntityList& items = belt.GetValue<CChildTransporters>();
    const Entity& item = *items.First();
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(belt);
    const auto graph = Engine::PathGraph::Named(item.GetValue<CMovableParentGraphName>());
    const Entity* end = item.GetValue<CSourcesOutput>().First();
    // A belt with no graph, no end or no open, unblocked source brings nothing. Only the first
    // output counts as its end.
    if (!graph || !end || SourcesOf(belt).empty()) return 0;

    const double load = GetVehicleCapacity(slot, level), count = static_cast<double>(CountOpen(items) + more);
    const double loading = load * item.GetValue<CLoadTime>(), unloading = load * item.GetValue<CUnloadTime>();
    const double way = graph->Length(item.GetValue<CParkingInPos>(), end->GetValue<CParkingOutPos>());
    // Each item on the belt adds its own unloading to the trip of all the others, so doubling the
    // items brings less than double.
    const double trip = loading + way / GetVehicleSpeed(slot, level) + count * unloading + pause;
    const double betweenTwo = loading + unloading + item.GetValue<CTransportCooldownSec>() + gap;
    // The lower of two limits: how often the items come round, and how closely they can follow
    // each other. With a load of 1, half a second each to load and unload, a way of 10 seconds and
    // no cooldown, 4 items give 4 / 12.7 a second, or about 19 a minute. 20 items would give 20 /
    // 20.7, but the limit of 1 / 1.1 holds them to about 55.
    return 60 * load * std::min(count / trip, 1 / betweenTwo);
}

double CalcCarried(const Entity& carrier, int level, int more, IsPlace isPlace) {
    const Entity* vehicle = FirstVehicle(carrier);
    if (!vehicle) return 0;
    // CalcBelt does not ask isPlace, so room at the end does not change the figure of a belt.
    if (vehicle->Has<CConveyorTransporter>()) return CalcBelt(carrier, level, more);
    const std::vector<double> bySource = DriveFleet(carrier, level, more, isPlace);
    return std::accumulate(bySource.begin(), bySource.end(), 0.);
}

// Looks at the first storage of the machine alone, and a blocked one does not count as emptied.
bool Empties(const Entity& carrier, const Entity& machine) {
    const Entity& store = *machine.GetValue<CChildStorages>().First();
    return !store.Has<CBlockedForTransporters>() && FirstVehicle(carrier)->GetValue<CSourcesInput>().Contains(store);
}

// The first input decides; a taker with several is traced through that one only.
const Entity* SupplierOf(const Entity& taker) {
    const Entity* input = taker.GetValue<CSourcesInput>().First();
    return input ? static_cast<Entity*>(input->GetValue<COwner>()) : nullptr;
}

// By itself, or through the carriers behind it.
bool Feeds(const Entity& carrier, const Entity& taker) {
    const Entity* supplier = SupplierOf(taker);
    // Ends the walk either way: no supplier gives null and so false, the carrier itself gives
    // true.
    if (!supplier || supplier == &carrier) return supplier;
    // A machine has no vehicles, so the walk stops there. A belt that feeds one machine is not
    // asked for what a second machine takes from the first.
    const Entity* vehicle = FirstVehicle(*supplier);
    return vehicle && Feeds(carrier, *vehicle);
}

// The first carrier whose vehicles load from the sector's first storage, open or not.
Entity* FindBoats(GameContext& game, const Entity& sector) {
    const Entity& raft = *sector.GetValue<CChildStorages>().First();
    for (Entity& carrier : game.AllOf<CBuildingTransportType, CChildTransporters>()) {
        const Entity* boat = FirstVehicle(carrier);
        if (boat && boat->GetValue<CSourcesInput>().Contains(raft)) return &carrier;
    }
    return nullptr;
}

} // namespace

static double CatchPerMinute(const Entity& sector, float cycle) {
    constexpr float emptying = 3; // seconds
    // The time for emptying is added to each cycle: 4 open traps with a cycle of 17 seconds give
    // 60 * 4 / 20 = 12 a minute. No open trap gives 0.
    return 60 * static_cast<double>(CountOpen(sector.GetValue<CSectorGPoints>())) / (cycle + emptying);
}

double GetCaughtPerMinute(const Entity& sector) {
    return CatchPerMinute(sector, sector.GetValue<CCycleProdDurationUnscaled>());
}

double GetCaughtPerMinuteNow(const Entity& sector) {
    return CatchPerMinute(sector, sector.GetValue<CCycleProdDurationScaled>());
}

// Once the pier is full, the boats take no more than the machines use.
double GetBroughtInPerMinute(GameContext& game, const Entity& sector) {
    const double caught = GetCaughtPerMinute(sector);
    const Entity* boats = FindBoats(game, sector);
    if (!boats) return caught;
    // No limit while any place to unload is still less than half full.
    double used = std::numeric_limits<double>::infinity();
    if (std::ranges::all_of(FirstVehicle(*boats)->GetValue<CSourcesOutput>(), IsHalfFull)) {
        used = 0;
        // The share at work counts as 1 where it is not set. A machine with a cycle of 10 seconds
        // and a share of 0.5 uses 3 a minute.
        for (const Entity& machine : game.AllOf<CBuildingProdType, CCycleProdDurationScaled, COpened>())
            if (Feeds(*boats, machine)) // bonuses included, as in the share
                used += 60 / machine.GetValue<CCycleProdDurationScaled>() * machine.GetValue<CShareAtWork>(1);
        if (used == 0) return 0;
    }
    const std::vector<const Entity*> rafts = SourcesOf(*boats);
    const std::vector<double> taken =
        DriveFleet(*boats, boats->GetValue<CLevelTransporterUpgrade>(), 0, HasRoomAtAll, used);
    const auto own = std::ranges::find(rafts, &sector, [](const Entity* raft) { return &*raft->GetValue<COwner>(); });
    // A raft that is closed or blocked is not among the sources, and its sector answers with its
    // catch. The smaller figure is needed because DriveFleet lends dry sectors a rate that they do
    // not have.
    return own == rafts.end() ? caught : std::min(caught, taken[own - rafts.begin()]);
}

double GetCarriedPerMinute(const Entity& carrier, int level, int more) {
    return CalcCarried(carrier, level, more, HasRoomAtAll);
}

double GetCarriedPerMinuteNow(const Entity& carrier) {
    return CalcCarried(carrier, carrier.GetValue<CLevelTransporterUpgrade>(), 0,
        [](const Entity& place) { return CalcFreeWeight(place) > 0; });
}

double GetAskedPerMinute(GameContext& game, const Entity& carrier) {
    double asked = 0;
    if (!carrier.Has<CChildTransporters>()) return asked;
    for (const Entity& machine : game.AllOf<CBuildingProdType, CCycleProdDurationUnscaled, COpened>()) {
        // One test for both, so a machine that is fed and emptied by the same carrier is counted
        // once. Cycles of 20 and 30 seconds ask for 3 + 2 = 5 a minute.
        if (Feeds(carrier, machine) || Empties(carrier, machine))
            asked += 60 / machine.GetValue<CCycleProdDurationUnscaled>();
    }
    return asked;
}

static double CarriedAtItsLevel(const Entity& carrier) {
    return GetCarriedPerMinute(carrier, carrier.GetValue<CLevelTransporterUpgrade>());
}

double GetComingPerMinute(const Entity& carrier) {
    double coming = 0;
    for (const Entity& source : FirstVehicle(carrier)->GetValue<CSourcesInput>()) {
        const Entity& owner = *source.GetValue<COwner>();
        // A carrier passes on no more than reaches it and no more than it can bring: 20 coming and
        // 12 carried make 12. The first such source settles the answer, since adding the others
        // would count the same goods again.
        if (owner.Has<CChildTransporters>()) // its other stores hold the same goods
            return std::min(GetComingPerMinute(owner), CarriedAtItsLevel(owner));
        if (!owner.Has<COpened>()) continue;
        const bool isSector = owner.Has<CBuildingSectorType>();
        coming += isSector ? GetCaughtPerMinute(owner) : 60 / owner.GetValue<CCycleProdDurationUnscaled>();
    }
    return coming;
}

// Of what is asked of it.
static double ShareCarried(GameContext& game, const Entity& carrier) {
    const double asked = GetAskedPerMinute(game, carrier);
    // No demand counts as fully met, which also avoids a division by zero.
    return asked == 0 ? 1 : CarriedAtItsLevel(carrier) / asked;
}

bool CarriesEnough(GameContext& game, const Entity& carrier) { return ShareCarried(game, carrier) >= 1; }

bool LetsGoodsPileUp(GameContext& game, const Entity& carrier) {
    const double carried = CarriedAtItsLevel(carrier);
    // Both must hold. With 10 carried, 12 asked and 9 coming, the carrier is too slow for the
    // demand but still clears all that reaches it, so nothing piles up.
    return carried < GetAskedPerMinute(game, carrier) && carried < GetComingPerMinute(carrier);
}

// A sector that still lacks its first trap, or else the cheapest to open. A machine that another one feeds only takes
// the place of that.
static Entity* FindNextSource(const Entity& carrier) {
    Entity* next = nullptr;
    for (const Entity& store : FirstVehicle(carrier)->GetValue<CSourcesInput>()) {
        const EntityWeakRef owner = store.GetValue<COwner>();
        const EntityList& traps = owner->GetValue<CSectorGPoints>();
        // Returned at once, ahead of anything for sale: the sector is open already and only a trap
        // is lacking.
        if (owner->Has<COpened>() && traps.First() && CountOpen(traps) == 0) return owner.Get();
        const Entity* supplier = SupplierOf(*owner);
        if (owner->Has<COpened>() || (supplier && supplier->Has<CBuildingProdType>())) continue;
        // At equal prices the earlier one stays.
        if (!next || CostOf(owner->GetValue<CPurchasePrice>()) < CostOf(next->GetValue<CPurchasePrice>()))
            next = owner.Get();
    }
    return next;
}

NextVehicle CheckNextVehicle(GameContext& game, const Entity& carrier) {
    constexpr double least = 0.05; // less is +0 in a window
    const auto brings = [&carrier, level = carrier.GetValue<CLevelTransporterUpgrade>()](IsPlace isPlace) {
        // Compares the fleet with one more vehicle to the fleet as it is. From 7 to 7.02 a minute
        // is a gain of 0.02 and does not count as work.
        return CalcCarried(carrier, level, 1, isPlace) - CalcCarried(carrier, level, 0, isPlace) >= least;
    };
    // The empty answer means that there is work and nothing to wait for; a carrier of which
    // nothing is asked gets it too.
    if (GetAskedPerMinute(game, carrier) == 0 || brings(HasRoomAtAll)) return {};
    const EntityList& places = FirstVehicle(carrier)->GetValue<CSourcesOutput>();
    // Tried as if each place had room. If the vehicle gains only then, the places hold it back and
    // not the sources.
    if (!std::ranges::all_of(places, HasRoomAtAll) && brings([](const Entity&) { return true; }))
        return {false, places.First()->GetValue<COwner>()};
    return {false, FindNextSource(carrier)};
}

Entity* FindWhatHoldsUp(GameContext& game, const Entity& sector) {
    Entity* narrowest = nullptr;
    double share = 1;
    const auto compare = [&](Entity& carrier) {
        const double carried = ShareCarried(game, carrier);
        // Starts from a share of 1 and needs strictly less, so a carrier that brings enough is not
        // named, and the boats, compared first, win a tie.
        if (carried < share) narrowest = &carrier, share = carried;
    };
    if (Entity* boats = FindBoats(game, sector)) compare(*boats);
    // Belts are compared only where goods pile up before them; one that is merely short of goods
    // is left out.
    for (Entity& carrier : game.AllOf<CBuilding, CChildTransporters, COpened>())
        if (carrier.GetValue<CBuildingType>() == BuildingType::Conveyor && LetsGoodsPileUp(game, carrier))
            compare(carrier);
    return narrowest;
}

} // namespace Client
