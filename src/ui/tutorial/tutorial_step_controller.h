#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

namespace Vantor {

// What windows and notices know of the tutorial: that they must not get in its way.
class ITutorialStepController {
public:
    virtual ~ITutorialStepController() = default;
    virtual bool HasActiveStep() const = 0;
    virtual Task<> WaitForActiveStepFinishedAsync(CancellationToken token) = 0;
};

} // namespace Vantor
