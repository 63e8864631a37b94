#include "buildings/production/throughput.h"

#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "engine/motion/paths.h"
#include "game/works/slot_formulas.h"

#include <algorithm>

namespace Client {

namespace {

// Seconds in which a vehicle turns, or waits: on each trip, and between two that come to the same place
constexpr double TripPause = 0.6, BeltPause = 0.4, PlacePause = 0.2, GapPause = 0.1;

bool GivesLoads(const Entity& source) {
    return source.GetValue<COwner>()->Has<COpened>() && !source.Has<CBlockedForTransporters>();
}

using IsPlace = bool (*)(const Entity& storage); // whether a vehicle may unload there

// From where they load to where they unload; the mean, where there are several places. Of these it takes the first.
float MeanWay(const Entity& vehicle, IsPlace isPlace, std::ptrdiff_t places) {
    const auto graph = Engine::PathGraph::Named(vehicle.GetValue<CMovableParentGraphName>());
    if (!graph) return 0;
    float total = 0;
    int ways = 0;
    for (const Entity& source : vehicle.GetValue<CSourcesInput>()) {
        if (!GivesLoads(source)) continue;
        const Entity& start = vehicle.Has<CConveyorTransporter>() ? vehicle : source;
        auto left = places;
        for (const Entity& end : vehicle.GetValue<CSourcesOutput>()) {
            if (!isPlace(end) || left-- <= 0) continue;
            total += graph->Length(start.GetValue<CParkingInPos>(), end.GetValue<CParkingOutPos>());
            ++ways;
        }
    }
    return ways > 0 ? total / static_cast<float>(ways) : 0;
}

bool Empties(const Entity& carrier, const Entity& machine) {
    const Entity& store = *machine.GetValue<CChildStorages>().First();
    return !store.Has<CBlockedForTransporters>() &&
           carrier.GetValue<CChildTransporters>().First()->GetValue<CSourcesInput>().Contains(store);
}

// By itself, or through the carriers behind it.
bool Feeds(const Entity& carrier, const Entity& taker) {
    const Entity* input = taker.GetValue<CSourcesInput>().First();
    const Entity* supplier = input ? static_cast<Entity*>(input->GetValue<COwner>()) : nullptr;
    if (!supplier || supplier == &carrier) return supplier;
    const Entity* vehicle = supplier->GetValue<CChildTransporters>().First();
    return vehicle && Feeds(carrier, *vehicle);
}

} // namespace

double GetCaughtPerMinute(const Entity& sector) {
    constexpr float emptying = 3; // seconds
    const auto traps = std::ranges::count_if(
        sector.GetValue<CSectorGPoints>(), [](const Entity& trap) { return trap.Has<COpened>(); });
    return 60 * static_cast<double>(traps) / (sector.GetValue<CCycleProdDurationScaled>() + emptying);
}

// Each heads for a place of its own, be it to load or to unload: of the warehouse's bays, the first that have room.
static double CalcCarried(const Entity& carrier, int level, int more, IsPlace isPlace) {
    const EntityList& vehicles = carrier.GetValue<CChildTransporters>();
    if (!vehicles.First()) return 0;
    const Entity& vehicle = *vehicles.First();
    const auto count = std::ranges::count_if(vehicles, [](const Entity& each) { return each.Has<COpened>(); }) + more;
    const auto places = std::ranges::count_if(vehicle.GetValue<CSourcesOutput>(), isPlace);
    const auto sources = std::ranges::count_if(vehicle.GetValue<CSourcesInput>(), GivesLoads);
    const auto perMinute = [](auto loads, double seconds) { return 60 * static_cast<double>(loads) / seconds; };

    const MissionSlotDefinition& slot = *GetBuildingSlotDef(carrier);
    const double load = GetVehicleCapacity(slot, level), speed = GetVehicleSpeed(slot, level);
    const double loading = load * vehicle.GetValue<CLoadTime>(), unloading = load * vehicle.GetValue<CUnloadTime>();
    const double way = MeanWay(vehicle, isPlace, count) / speed;
    if (vehicle.Has<CConveyorTransporter>()) { // all of it stands while an item unloads
        if (places == 0) return 0;
        const double trip = loading + way + static_cast<double>(count) * unloading + BeltPause;
        const double betweenTwo = loading + unloading + vehicle.GetValue<CTransportCooldownSec>() + GapPause;
        return load * std::min(perMinute(count, trip), perMinute(1, betweenTwo));
    }

    const double untilPlaceIsFree = vehicle.Has<CWheelTransport>() ? loading : 0; // a cart does not load before
    return load * std::min({perMinute(count, loading + unloading + 2 * way + TripPause),
                      perMinute(sources, loading + way + PlacePause),
                      perMinute(places, untilPlaceIsFree + way + unloading + PlacePause)});
}

double GetCarriedPerMinute(const Entity& carrier, int level, int more) {
    return CalcCarried(carrier, level, more, [](const Entity& place) { return place.GetValue<CWeightCapacity>() > 0; });
}

double GetCarriedPerMinuteNow(const Entity& carrier) {
    return CalcCarried(carrier, carrier.GetValue<CLevelTransporterUpgrade>(), 0,
        [](const Entity& place) { return CalcFreeWeight(place) > 0; });
}

double GetAskedPerMinute(GameContext& game, const Entity& carrier) {
    double asked = 0;
    if (!carrier.Has<CChildTransporters>()) return asked;
    for (const Entity& machine : game.AllOf<CBuildingProdType, CCycleProdDurationScaled, COpened>()) {
        if (Feeds(carrier, machine) || Empties(carrier, machine))
            asked += 60 / machine.GetValue<CCycleProdDurationScaled>();
    }
    return asked;
}

} // namespace Client
