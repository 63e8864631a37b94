#pragma once

#include "base/clock.h"
#include "base/event.h"

#include <array>
#include <functional>
#include <memory>

namespace Vantor {

// The parts of a frame that others take a place in, in their order. Waits of coroutines end between Input and Start,
// and again between Animators and LateUpdate.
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
// One loop exists at a time; it drives the clocks and the waits of all coroutines.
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

    // Runs work on the main thread, at the beginning of the next frame. The one call that other threads may make.
    void Post(std::function<void()> work);

private:
    friend class Clock;
    struct State;

    std::array<Event<>, 12> _steps;
    std::unique_ptr<State> _state;
    bool _finished = false;
};

} // namespace Vantor
