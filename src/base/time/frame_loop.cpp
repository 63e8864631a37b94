/*
 * Ties the clock, the frame's events and the waiting flows together. Step advances the clock
 * first, then raises the events in three runs and lets flows go on between them. EndFlows repeats
 * the clock and flow part alone, so no handler of a frame step is raised there.
 */
#include "base/time/frame_loop.h"

#include "base/tasks/wait_list.h"
#include "base/tasks/waits.h"

namespace Vantor {

namespace {

// How often flows may let each other go on within a frame.
constexpr int MostRounds = 1000;

} // namespace

FrameLoop::FrameLoop(ITimeSource& time) : _time(time) { Clock::Start(time); }

FrameLoop::~FrameLoop() {
    // Flows go while the clock still reads this loop's source.
    Detail::Flow::DestroyAll();
    FlowMemory::FreeUnused();
    Clock::Stop();
}

void FrameLoop::Step() {
    int rounds = MostRounds;
    Clock::Advance();
    Raise(FrameStep::Notices, FrameStep::Input);
    Detail::ReleaseFrameWaits();
    WaitList::RunResumePoint(rounds);
    Raise(FrameStep::Start, FrameStep::Animators);
    WaitList::RunResumePoint(rounds);
    Raise(FrameStep::LateUpdate, FrameStep::Draw);
    Detail::ReleaseEndOfFrame();
    FlowMemory::FreeUnused();
}

void FrameLoop::Raise(FrameStep first, FrameStep last) {
    for (auto step = static_cast<std::size_t>(first); step <= static_cast<std::size_t>(last); ++step)
        _steps[step].Raise();
}

std::vector<std::string> FrameLoop::EndFlows() {
    // Measured on the source, since the clock caps long frames. With a source that passes only in
    // Sleep, the short sleeps below are what brings this end nearer.
    const double end = _time.Seconds() + 1;
    for (;;) {
        int rounds = MostRounds;
        Clock::Advance();
        Detail::ReleaseFrameWaits();
        WaitList::RunResumePoint(rounds);
        Detail::ReleaseEndOfFrame();
        FlowMemory::FreeUnused();
        std::vector<std::string> flows = Detail::Flow::OpenFlows();
        if (flows.empty() || _time.Seconds() >= end) return flows;
        _time.Sleep(0.01);
    }
}

} // namespace Vantor
