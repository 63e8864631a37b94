#pragma once

#include "base/namespace.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Client {

// The map of the islands, a service of the mission.
class IMissionMap {
public:
    virtual ~IMissionMap() = default;

    // Shows it for two frames behind the loading screen, so that the first real show finds its layout and letters
    // ready. A failure is only logged.
    virtual Task<> PrewarmAsync(CancellationToken token) = 0;

    // Plays the voyage to the next island, and ends when the map has closed again.
    virtual Task<> ShowLevelSwitchAsync() = 0;
};

} // namespace Client
