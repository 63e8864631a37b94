#pragma once

#include "base/time/date_time.h"
#include "base/time/frame_loop.h"

// Time that stands still until a test moves it.
class ManualTime : public Vantor::ITimeSource {
public:
    double Seconds() override { return _seconds; }
    void Sleep(double seconds) override { _seconds += seconds; }
    Vantor::DateTime Utc() override { return Start.PlusSeconds(_seconds); }
    Vantor::DateTime Local() override { return Utc(); }

    Vantor::DateTime Start = *Vantor::DateTime::Parse("2030-05-01 12:00:00");

private:
    double _seconds = 0;
};

// A frame loop whose frames are driven by hand. Its first frame, which takes no time, has run.
class ManualFrames {
public:
    ManualFrames() { Loop.Step(); }

    void Run(int count = 1, double secondsEach = 1.0 / 60) {
        for (int i = 0; i < count; ++i) {
            Time.Sleep(secondsEach);
            Loop.Step();
        }
    }

    ManualTime Time;
    Vantor::FrameLoop Loop{Time};
};
