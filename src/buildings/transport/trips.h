#pragma once

#include "base/math/vector.h"

#include <limits>
#include <vector>

namespace Engine {
class PathGraph;
}

namespace Client {

// Boats or carts that drive in thought, for some minutes and in no time, by the rules by which TransportController has
// the real ones drive: which place comes next, what is reserved meanwhile, and who has to wait. It tells what they can
// bring: whoever looks for a load finds one.
class Trips {
public:
    struct Source {
        Vec3 Place;
        double PerSecond; // units that come to it
        int Room;
        int Ready; // that many more are there as soon as it has room again
        double Stock = 0, Brought = 0;
        bool IsReserved = false;
    };
    struct Target {
        Vec3 Place;
        bool IsReserved = false;
    };
    struct Fleet {
        std::vector<Vec3> Homes; // one of each vehicle
        double Load, Speed, LoadSeconds, UnloadSeconds;
        bool WaitsForTarget; // before it loads
    };

    Trips(const Engine::PathGraph& ways, Fleet fleet, std::vector<Source> sources, std::vector<Target> targets)
        : _ways(ways), _fleet(std::move(fleet)), _sources(std::move(sources)), _targets(std::move(targets)) {}

    // Units a minute from each source. The targets may take no more than so many together.
    std::vector<double> Drive(double mostPerMinute = std::numeric_limits<double>::infinity());

private:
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
    Target* FindTarget();

    const Engine::PathGraph& _ways;
    const Fleet _fleet;
    std::vector<Source> _sources;
    std::vector<Target> _targets;
    double _now = 0, _lastLook = 0, _targetsTakeFrom = 0, _secondsPerLoad = 0;
};

} // namespace Client
