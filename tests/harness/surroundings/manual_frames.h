#pragma once

#include "base/time/frame_loop.h"
#include "base/time/manual_time.h"

#include <cmath>

// A frame loop whose frames are driven by hand. Its first frame, which takes no time, has run.
class ManualFrames {
public:
    ManualFrames() { Loop.Step(); }

    void Run(int count = 1) { Run(count, 1.0 / PerSecond); }
    void Run(int count, double secondsEach) {
        for (int i = 0; i < count; ++i) {
            Time.Sleep(secondsEach);
            Step();
        }
    }
    int CountIn(double seconds) const { return static_cast<int>(std::lround(seconds * PerSecond)); }

    int PerSecond = 60;
    Vantor::ManualTime Time;
    Vantor::FrameLoop Loop{Time};
    std::function<void()> Step = [this] { Loop.Step(); }; // whoever times the frames puts their own here
};
