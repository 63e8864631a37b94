#include "animation/timelines/production/crew_mover.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "engine/scene/scene_object.h"

namespace Client {

Task<> CrewMover::DoMove(float, float leftSec, CancellationToken token) {
    const double fetchTime = Clock::Time() + leftSec - _leadSec;
    if (_unit->IsActive()) { // else the cycle is joined late
        _feeding->Enter();
        co_await WaitUntil([this] { return !_unit->IsActive(); }, token);
    }
    Fetch(fetchTime, token).Forget();
}

// A cycle that ends sooner than it said calls this off: the phase that follows sends him.
Task<> CrewMover::Fetch(double time, CancellationToken token) {
    co_await NextFrame(token); // the machine has begun by then
    co_await WaitUntil([time] { return Clock::Time() >= time; }, token);
    _vfxActor->Stop();
    _fetching->Enter();
}

} // namespace Client
