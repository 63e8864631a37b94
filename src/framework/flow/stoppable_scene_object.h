#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {

// A behaviour that has to end its work before the mission's scenes go, whether it is active or not. The entities are
// gone by then, and the game waits for it behind the loading screen.
class IStoppableSceneObject {
public:
    virtual ~IStoppableSceneObject() = default;
    virtual Task<> StopAsync(CancellationToken token) = 0;
};

} // namespace Vantor
