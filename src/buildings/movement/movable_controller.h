#pragma once

#include "base/math/vector.h"
#include "ecs/components/component.h"

#include <set>

namespace Client {

// Sends vehicles and skiffs on their way, along the PathGraph that the scene has named for them.
class MovableController {
public:
    static constexpr float RetrySeconds = 1;

    enum class Corners { Sharp, Round };

    // The new movement takes the place of the old one; one with CMovableNeedTeleport jumps. Where no way leads to the
    // target it stops and gets a CPathRetryTimer, and the answer is false.
    bool TrySetPath(Entity& movable, Vec3 target, Corners corners = Corners::Sharp);

    static void Stop(Entity& movable);

private:
    std::set<std::string> _reported; // graphs on which a search has failed
};

} // namespace Client
