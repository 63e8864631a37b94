#include "buildings/transport/trips.h"

#include "engine/motion/paths.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Client {

// Seconds
constexpr double Late = 120; // goods have piled up for so long
constexpr double SettlesIn = 60, Watched = 300;
constexpr double Reaction = 0.1; // frames in which a vehicle turns, arrives and begins its transfer

constexpr int EnoughTrips = 200;

std::vector<double> Trips::Drive(double mostPerMinute) {
    std::vector<double> perMinute(_sources.size());
    if (_sources.empty() || _targets.empty()) return perMinute;
    _secondsPerLoad = 60 * _fleet.Load / mostPerMinute;
    for (Source& source : _sources) source.Stock = std::min<double>(source.Room, source.PerSecond * Late);
    std::vector<Vehicle> vehicles;
    for (const Vec3& home : _fleet.Homes) vehicles.push_back({.Home = home});

    double begin = 0, end = 0;
    for (int trips = 0; trips < EnoughTrips && _now < SettlesIn + Watched;) {
        for (bool isMoving = true; isMoving;) {
            isMoving = false;
            for (Vehicle& vehicle : vehicles) isMoving |= GoOn(vehicle);
        }
        Vehicle* next = nullptr;
        for (Vehicle& vehicle : vehicles) {
            const bool isBusy = vehicle.Now != State::Free && vehicle.Now != State::AtSource;
            if (isBusy && (!next || vehicle.Until < next->Until)) next = &vehicle;
        }
        if (!next) return perMinute;
        _now = next->Until;
        Source* const brought = next->Now == State::Unloading ? next->From : nullptr;
        End(*next);
        // Who has loaded lets the source go first, and then looks for a target. Who has unloaded leaves at once.
        for (Vehicle& other : vehicles)
            if (next->IsLoaded && &other != next) GoOn(other);
        GoOn(*next);
        if (!brought || _now < SettlesIn) continue;
        if (begin == 0) {
            begin = _now;
        } else {
            end = _now;
            brought->Brought += _fleet.Load;
            ++trips;
        }
    }
    if (end > begin)
        std::ranges::transform(
            _sources, perMinute.begin(), [&](const Source& source) { return 60 * source.Brought / (end - begin); });
    return perMinute;
}

// Whether it begins something new.
bool Trips::GoOn(Vehicle& vehicle) {
    if (_fleet.WaitsForTarget && !vehicle.IsLoaded && !FindTarget()) return false;
    if (vehicle.Now == State::AtSource) {
        vehicle.Now = State::Loading;
        vehicle.Until = _now + _fleet.LoadSeconds;
        return true;
    }
    if (vehicle.Now != State::Free) return false;
    if (vehicle.IsLoaded) {
        vehicle.To = FindTarget();
        if (!vehicle.To) return false;
        vehicle.To->IsReserved = true;
        SetOut(vehicle, State::ToTarget, vehicle.To->Place);
    } else {
        vehicle.From = FindSource();
        if (!vehicle.From) return false;
        vehicle.From->IsReserved = true;
        SetOut(vehicle, State::ToSource, vehicle.From->Place);
    }
    return true;
}

void Trips::End(Vehicle& vehicle) {
    switch (vehicle.Now) {
    case State::ToSource:
        vehicle.Now = State::AtSource;
        vehicle.Place = vehicle.From->Place;
        return;
    case State::ToTarget:
        vehicle.Now = State::Unloading;
        vehicle.Place = vehicle.To->Place;
        _targetsTakeFrom = std::max(_targetsTakeFrom + _secondsPerLoad, _now);
        vehicle.Until = std::max(_now + _fleet.UnloadSeconds, _targetsTakeFrom);
        return;
    case State::Loading:
        vehicle.From->IsReserved = false;
        vehicle.From->Stock -= _fleet.Load;
        vehicle.IsLoaded = true;
        break;
    case State::Unloading:
        vehicle.To->IsReserved = false;
        vehicle.IsLoaded = false;
        break;
    case State::Free:
    case State::AtSource: return;
    }
    vehicle.Now = State::Free;
    vehicle.Since = _now;
}

void Trips::SetOut(Vehicle& vehicle, State state, Vec3 place) const {
    vehicle.Until = _now + WayTo(vehicle, place) / _fleet.Speed + Reaction;
    vehicle.Now = state;
}

// One that is on its way home goes on to its next point first.
double Trips::WayTo(const Vehicle& vehicle, Vec3 place) const {
    double gone = (_now - vehicle.Since) * _fleet.Speed;
    if (gone == 0) return _ways.Length(vehicle.Place, place);
    Vec3 last = vehicle.Place;
    for (const Vec3& point : _ways.Find(vehicle.Place, vehicle.Home)) {
        const double leg = glm::distance(last, point);
        if (gone < leg) return leg - gone + _ways.Length(point, place);
        gone -= leg;
        last = point;
    }
    return _ways.Length(vehicle.Home, place);
}

// The fullest; of equals, the first.
Trips::Source* Trips::FindSource() {
    for (Source& source : _sources) {
        source.Stock += source.PerSecond * (_now - _lastLook);
        source.Stock = std::min<double>(source.Stock, source.Room + source.Ready);
    }
    _lastLook = _now;
    const auto isDry = [](const Source& it) { return it.IsReserved || (it.PerSecond == 0 && it.Stock < it.Room); };
    if (std::ranges::all_of(_sources, isDry)) return nullptr; // a field has no traps yet
    const auto hasLoad = [&](const Source& it) {
        return !it.IsReserved && it.Stock >= std::min<double>(_fleet.Load, it.Room);
    };
    while (std::ranges::none_of(_sources, hasLoad))
        for (Source& source : _sources) source.Stock += source.PerSecond;

    Source* fullest = nullptr;
    const auto stored = [](const Source& it) { return std::min(static_cast<int>(it.Stock), it.Room); };
    for (Source& source : _sources)
        if (!source.IsReserved && (!fullest || stored(source) > stored(*fullest))) fullest = &source;
    return fullest;
}

// The carts of the warehouse fill the first that is free, and so do boats while the belts empty the pier.
Trips::Target* Trips::FindTarget() {
    const auto free = std::ranges::find(_targets, false, &Target::IsReserved);
    return free == _targets.end() ? nullptr : &*free;
}

} // namespace Client
