#pragma once

#include "base/event.h"
#include "base/time/clock.h"

#include <array>
#include <string>
#include <vector>

namespace Vantor {

// The parts of a frame that others take a place in, in their order. Flows that wait go on between Input and Start, and
// again between Animators and LateUpdate. Before the notices the clocks advance.
enum class FrameStep {
    Notices,    // pause, resume and quit
    Input,      // fingers and keys are sampled; pointer events and taps are sent
    Start,      // behaviours: OnStart where it is due
    Update,     // behaviours
    Tick,       // service containers, project before scene; the entity systems run here
    Motion,     // tweens, spline walkers, particles
    Animators,  // animators and their state behaviours
    LateUpdate, // behaviours
    LateTick,   // containers: camera rig, tooltips
    Destroy,    // objects marked for destruction go
    Layout,     // layout and meshes of changed graphics
    Draw,
};

// Runs the program frame by frame:
//
//     FrameLoop loop(time);
//     while (!loop.Finished()) loop.Step();
//
// One loop exists at a time; it drives the clocks and the waits of all coroutines. Flows that are still waiting when it
// dies are gone with it.
class FrameLoop {
public:
    explicit FrameLoop(ITimeSource& time);
    ~FrameLoop();
    FrameLoop(const FrameLoop&) = delete;
    FrameLoop& operator=(const FrameLoop&) = delete;

    void Step();

    void Finish() { _finished = true; }
    bool Finished() const { return _finished; }

    // Raised once a frame. A handler that fails is logged, and the frame goes on.
    Event<>& At(FrameStep step) { return _steps[static_cast<std::size_t>(step)]; }

    // For the end of the program or test, when everything has been cancelled: lets flows go on until none is left, for
    // one second at most. Returns the names of those that are.
    std::vector<std::string> EndFlows();

private:
    void Raise(FrameStep first, FrameStep last);

    ITimeSource& _time;
    std::array<Event<>, static_cast<std::size_t>(FrameStep::Draw) + 1> _steps;
    bool _finished = false;
};

} // namespace Vantor
