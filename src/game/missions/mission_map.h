#pragma once

#include "base/namespace.h"
#include "base/tasks/task.h"

namespace Client {

// The map of the islands, a service of the mission. Where none is bound the player sails on without it.
class IMissionMap {
public:
    virtual ~IMissionMap() = default;

    // Shows the way to the next island, and ends when the map has been closed.
    virtual Task<> ShowLevelSwitchAsync() = 0;
};

} // namespace Client
