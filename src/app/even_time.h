#pragma once

#include "base/time/clock.h"

namespace Client {

// Time that passes only while the program waits for the next frame, and then at once.
class EvenTime : public MachineTime {
public:
    double Seconds() override { return _seconds; }
    void Sleep(double seconds) override { _seconds += seconds; }

private:
    double _seconds = 0;
};

} // namespace Client
