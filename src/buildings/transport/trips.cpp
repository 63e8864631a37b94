#include "buildings/transport/trips.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <deque>
#include <utility>

namespace Client {

namespace {

// Seconds
constexpr double Late = 120; // goods have piled up for so long
constexpr double SettlesIn = 60, Watched = 300;
constexpr double Reaction = 0.1; // frames in which a vehicle turns, arrives and begins its transfer

constexpr int EnoughTrips = 200;

class Drive {
public:
    explicit Drive(const Trips& trips);

    std::vector<double> BringPerMinute();

private:
    struct Source : Trips::Source {
        double Stock, Brought = 0;
        bool IsReserved = false;
    };
    struct Target {
        Vec3 Place;
        bool IsReserved = false;
    };
    enum class State { Free, ToSource, AtSource, Loading, ToTarget, Unloading };
    struct Vehicle {
        Vec3 Home, Place = Home; // where it was last
        State Now = State::Free; // on its way home until there is work
        double Until = 0;        // seconds: the end of that state
        double Since = 0;
        bool IsLoaded = false;
        Source* From = nullptr;
        Target* To = nullptr;
    };

    bool GoOn(Vehicle& vehicle);
    void End(Vehicle& vehicle);
    void SetOut(Vehicle& vehicle, State state, Vec3 place) const;
    double WayTo(const Vehicle& vehicle, Vec3 place) const;
    Source* FindSource();
    double SecondsToLoad(const Source& source) const;
    Target* FindTarget();

    const Trips& _trips;
    const Engine::PathGraph& _ways;
    std::vector<Source> _sources;
    std::vector<Target> _targets;
    std::vector<Vehicle> _vehicles;
    double _now = 0, _lastLook = 0, _targetsTakeFrom = 0;
};

Drive::Drive(const Trips& trips) : _trips(trips), _ways(*trips.Ways) {
    for (const Trips::Source& source : trips.Sources)
        _sources.push_back({source, std::min<double>(source.Room, source.PerSecond * Late)});
    for (const Vec3& place : trips.Targets) _targets.push_back({place});
    for (const Vec3& home : trips.Homes) _vehicles.push_back({.Home = home});
}

std::vector<double> Drive::BringPerMinute() {
    std::vector<double> perMinute(_sources.size());
    double begin = 0, end = 0;
    for (int trips = 0; trips < EnoughTrips && _now < SettlesIn + Watched;) {
        for (bool isMoving = true; isMoving;) {
            isMoving = false;
            for (Vehicle& vehicle : _vehicles) isMoving |= GoOn(vehicle);
        }
        Vehicle* next = nullptr;
        for (Vehicle& vehicle : _vehicles) {
            const bool isBusy = vehicle.Now != State::Free && vehicle.Now != State::AtSource;
            if (isBusy && (!next || vehicle.Until < next->Until)) next = &vehicle;
        }
        if (!next) return perMinute;
        _now = next->Until;
        Source* const brought = next->Now == State::Unloading ? next->From : nullptr;
        End(*next);
        // Who has loaded lets the source go first, and then looks for a target. Who has unloaded leaves at once.
        for (Vehicle& other : _vehicles)
            if (next->IsLoaded && &other != next) GoOn(other);
        GoOn(*next);
        if (!brought || _now < SettlesIn) continue;
        if (begin == 0) {
            begin = _now;
        } else {
            end = _now;
            brought->Brought += _trips.Load;
            ++trips;
        }
    }
    if (end > begin)
        std::ranges::transform(
            _sources, perMinute.begin(), [&](const Source& source) { return 60 * source.Brought / (end - begin); });
    return perMinute;
}

// Whether it begins something new.
bool Drive::GoOn(Vehicle& vehicle) {
    if (_trips.WaitsForTarget && !vehicle.IsLoaded && !FindTarget()) return false;
    if (vehicle.Now == State::AtSource) {
        vehicle.Now = State::Loading;
        vehicle.Until = _now + _trips.LoadSeconds;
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

void Drive::End(Vehicle& vehicle) {
    switch (vehicle.Now) {
    case State::ToSource:
        vehicle.Now = State::AtSource;
        vehicle.Place = vehicle.From->Place;
        return;
    case State::ToTarget:
        vehicle.Now = State::Unloading;
        vehicle.Place = vehicle.To->Place;
        _targetsTakeFrom = std::max(_targetsTakeFrom + 60 * _trips.Load / _trips.MostPerMinute, _now);
        vehicle.Until = std::max(_now + _trips.UnloadSeconds, _targetsTakeFrom);
        return;
    case State::Loading:
        vehicle.From->IsReserved = false;
        vehicle.From->Stock -= _trips.Load;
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

void Drive::SetOut(Vehicle& vehicle, State state, Vec3 place) const {
    vehicle.Until = _now + WayTo(vehicle, place) / _trips.Speed + Reaction;
    vehicle.Now = state;
}

// One that is on its way home goes on to its next point first.
double Drive::WayTo(const Vehicle& vehicle, Vec3 place) const {
    double gone = (_now - vehicle.Since) * _trips.Speed;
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

// The fullest; of equals, the first. If none has a load, it is there once the first of them has one. Null where nothing
// comes to any that is free: a field may have no traps yet.
Drive::Source* Drive::FindSource() {
    double wait = std::numeric_limits<double>::infinity();
    for (Source& source : _sources) {
        source.Stock += source.PerSecond * (_now - _lastLook);
        source.Stock = std::min<double>(source.Stock, source.Room + source.Ready);
        if (!source.IsReserved) wait = std::min(wait, SecondsToLoad(source));
    }
    _lastLook = _now;
    if (!std::isfinite(wait)) return nullptr;

    Source* fullest = nullptr;
    const auto stored = [](const Source& it) { return std::min(static_cast<int>(it.Stock), it.Room); };
    for (Source& source : _sources) {
        source.Stock += source.PerSecond * wait;
        if (!source.IsReserved && (!fullest || stored(source) > stored(*fullest))) fullest = &source;
    }
    return fullest;
}

// Whole ones, until it has what a vehicle takes.
double Drive::SecondsToLoad(const Source& source) const {
    const double lacking = std::min<double>(_trips.Load, source.Room) - source.Stock;
    return lacking > 0 ? std::ceil(lacking / source.PerSecond) : 0;
}

// The carts of the warehouse fill the first that is free, and so do boats while the belts empty the pier.
Drive::Target* Drive::FindTarget() {
    const auto free = std::ranges::find(_targets, false, &Target::IsReserved);
    return free == _targets.end() ? nullptr : &*free;
}

} // namespace

std::vector<double> BringPerMinute(const Trips& trips) {
    constexpr std::size_t most = 32; // all that an island asks while nothing changes, and some more
    static std::deque<std::pair<Trips, std::vector<double>>> driven;
    const auto known = std::ranges::find(driven, trips, &std::pair<Trips, std::vector<double>>::first);
    if (known != driven.end()) return known->second;
    if (driven.size() == most) driven.pop_front();
    return driven.emplace_back(trips, Drive(trips).BringPerMinute()).second;
}

} // namespace Client
