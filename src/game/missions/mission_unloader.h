#pragma once

#include "base/namespace.h"
#include "base/tasks/task.h"

namespace Client {

enum class ReloadMissionType {
    Default = 0,   // the services of the whole game stay as they are
    FullReload = 1 // they get their state from the save again
};

// Ends the mission that is played and loads the one that is current by then.
class IMissionUnloader {
public:
    virtual ~IMissionUnloader() = default;
    virtual Task<> ReloadAsync(ReloadMissionType type) = 0; // ends when the player has that one
};

} // namespace Client
