#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

// What shows how far a cycle has come, on the object of its CommonCycle. Each begins at the stage that the seconds
// tell, and stops where it is when the token is cancelled. All but the CrewMover sleep in animation/dormant.

namespace Client {

class IScaler {
public:
    virtual ~IScaler() = default;
    virtual Task<> DoScale(float totalSec, float leftSec, CancellationToken token) = 0;
};

class IMover {
public:
    virtual ~IMover() = default;
    virtual Task<> DoMove(float totalSec, float leftSec, CancellationToken token) = 0; // until the machine can work
    virtual void DoMoveImmediately() = 0;                                              // to its end
};

class IPainter {
public:
    virtual ~IPainter() = default;
    virtual void DoColor(float totalSec, float leftSec, CancellationToken token) = 0;
};

} // namespace Client
