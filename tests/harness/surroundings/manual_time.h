#pragma once

#include "base/time/frame_loop.h"
#include "base/time/manual_time.h"

// A frame loop whose frames are driven by hand. Its first frame, which takes no time, has run.
class ManualFrames {
public:
    ManualFrames() { Loop.Step(); }

    void Run(int count = 1, double secondsEach = 1.0 / 60) {
        for (int i = 0; i < count; ++i) {
            Time.Sleep(secondsEach);
            Step();
        }
    }

    Vantor::ManualTime Time;
    Vantor::FrameLoop Loop{Time};
    std::function<void()> Step = [this] { Loop.Step(); }; // whoever times the frames puts their own here
};
