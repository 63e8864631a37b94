#pragma once

#include "base/math/vector.h"
#include "engine/motion/paths.h"

#include <limits>
#include <vector>

namespace Client {

// The boats or carts of one carrier, and the places between which they drive.
struct Trips {
    struct Source {
        Vec3 Place;
        double PerSecond; // units that come to it
        int Room;
        int Ready; // that many more are there as soon as it has room again
        bool operator==(const Source&) const = default;
    };
    Engine::Ref<Engine::PathGraph> Ways;
    std::vector<Vec3> Homes; // one of each vehicle
    double Load, Speed, LoadSeconds, UnloadSeconds;
    bool WaitsForTarget; // before it loads
    std::vector<Source> Sources;
    std::vector<Vec3> Targets;
    double MostPerMinute = std::numeric_limits<double>::infinity(); // that the targets take together

    bool operator==(const Trips&) const = default;
};

// Has them drive in thought, for some minutes and in no time, by the rules by which TransportController has the real
// ones drive: which place comes next, what is reserved meanwhile, and who has to wait. It tells how many units a minute
// they can bring from each source: whoever looks for a load finds one. Marks and windows ask many times a second, so
// the answers to the last questions are remembered.
std::vector<double> BringPerMinute(const Trips& trips);

} // namespace Client
