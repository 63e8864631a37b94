#pragma once

#include "base/time/clock.h"
#include "base/time/date_time.h"

namespace Vantor {

// Time that is the same in every run, for tests and for games without a screen. It passes only when somebody sleeps,
// and then at once.
class ManualTime : public ITimeSource {
public:
    double Seconds() override { return _seconds; }
    double Stopwatch() override { return ++_looks / 1024.0; } // whatever is timed takes about a millisecond
    void Sleep(double seconds) override { _seconds += seconds; }
    DateTime Utc() override { return Start.PlusSeconds(_seconds); }
    DateTime Local() override { return Utc(); }

    DateTime Start = *DateTime::Parse("2030-05-01 12:00:00");

private:
    double _seconds = 0;
    int _looks = 0;
};

} // namespace Vantor
