#include "buildings/production/throughput.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "engine/motion/paths.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace Client {

namespace {

// Seconds in which a vehicle turns, or waits for its next target
constexpr double TripPause = 0.6, BeltPause = 0.4, PlacePause = 0.2;

float LengthOfWay(const Entity& vehicle, Vec3 from, Vec3 to) {
    const auto graph = Engine::PathGraph::Named(vehicle.GetValue<CMovableParentGraphName>());
    float length = 0;
    if (!graph) return length;
    for (const Vec3& point : graph->Find(from, to)) length += glm::distance(std::exchange(from, point), point);
    return length;
}

bool GivesLoads(const Entity& source) {
    return source.GetValue<COwner>()->Has<COpened>() && !source.Has<CBlockedForTransporters>();
}

// From where they load to where they unload; the mean, where there are several places.
float MeanWay(const Entity& vehicle, const std::vector<const Entity*>& ends) {
    float total = 0;
    int ways = 0;
    for (const Entity& source : vehicle.GetValue<CSourcesInput>()) {
        if (!GivesLoads(source)) continue;
        const Entity& start = vehicle.Has<CConveyorTransporter>() ? vehicle : source;
        for (const Entity* end : ends) {
            total += LengthOfWay(vehicle, start.GetValue<CParkingInPos>(), end->GetValue<CParkingOutPos>());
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

double GetCarriedPerMinute(const Entity& carrier) {
    const EntityList& vehicles = carrier.GetValue<CChildTransporters>();
    if (!vehicles.First()) return 0;
    const Entity& vehicle = *vehicles.First();
    const auto count = std::ranges::count_if(vehicles, [](const Entity& each) { return each.Has<COpened>(); });

    // Each heads for a place of its own, be it to load or to unload: of the warehouse's bays, the first that have room.
    std::vector<const Entity*> places;
    for (const Entity& place : vehicle.GetValue<CSourcesOutput>())
        if (place.GetValue<CWeightCapacity>() > 0) places.push_back(&place);
    const auto sources = std::ranges::count_if(vehicle.GetValue<CSourcesInput>(), GivesLoads);
    const auto limit = static_cast<double>(std::min(std::ssize(places), sources));
    if (std::ssize(places) > count) places.resize(static_cast<std::size_t>(count));

    const double load = vehicle.GetValue<CWeightCapacity>();
    const double way = MeanWay(vehicle, places) / vehicle.GetValue<CMovableSpeed>();
    const double unloading = load * vehicle.GetValue<CUnloadTime>();
    const double handling = load * vehicle.GetValue<CLoadTime>() + unloading;
    const double each = 60 * load * static_cast<double>(count);
    if (vehicle.Has<CConveyorTransporter>()) return each / (way + handling + BeltPause);
    return std::min(each / (2 * way + handling + TripPause), 60 * load * limit / (way + unloading + PlacePause));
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
