#pragma once

#include "base/namespace.h"
#include "base/tasks/task.h"

namespace Client {

// What the flow of the game wants of the tutorial, a service of the mission.
class ITutorialController {
public:
    virtual ~ITutorialController() = default;

    virtual Task<> StartAsync() = 0; // ends when it has started, not when it is over
    virtual Task<> StopAsync() = 0;  // does nothing when it does not run

    // Skips whatever is left of it.
    virtual Task<> CompleteAllTutorialAsync() = 0;
};

} // namespace Client
