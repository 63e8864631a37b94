#pragma once

#include "base/time/clock.h"

namespace Vantor {

// For work that is due every so many seconds of real time, and not in every frame.
//
//     Interval _everySecond{1};
//     if (_everySecond.HasPassed()) ShowTimeLeft();
class Interval {
public:
    explicit Interval(double seconds) : _seconds(seconds) {}

    // Says so once; the next interval begins then.
    bool HasPassed() {
        if (Clock::Real() - _began < _seconds) return false;
        Restart();
        return true;
    }
    void Restart() { _began = Clock::Real(); } // when the work has just been done for another reason

private:
    double _seconds, _began = 0;
};

} // namespace Vantor
