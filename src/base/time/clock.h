#pragma once

#include "base/namespace.h"

#include <cstdint>

namespace Vantor {

class DateTime;

// Where time comes from: the machine, or a test.
class ITimeSource {
public:
    virtual ~ITimeSource() = default;
    virtual double Seconds() = 0;   // since any fixed moment, never backwards
    virtual double Stopwatch() = 0; // the same for timing work within a frame
    virtual void Sleep(double seconds) = 0;
    virtual DateTime Utc() = 0;
    virtual DateTime Local() = 0;
};

class MachineTime : public ITimeSource {
public:
    double Seconds() override;
    double Stopwatch() override { return Seconds(); }
    void Sleep(double seconds) override;
    DateTime Utc() override;
    DateTime Local() override;
};

// The clocks of the running frame loop. All but the dates and the stopwatch hold one value for the whole frame.
class Clock {
public:
    static float Delta();     // seconds since the last frame in game time: RealDelta times the time scale
    static float RealDelta(); // seconds since the last frame, at most 1/3
    static double Time();     // sum of Delta
    static double Real();     // sum of RealDelta
    static std::int64_t Frame();

    // Seconds since any fixed moment: for work that is spread over frames, so much in each.
    static double Stopwatch();

    // 0 to 10. At 0 everything in game time stands still.
    static float TimeScale();
    static void SetTimeScale(float scale);

    // The device's date and time. The game itself asks its IGameClock.
    static DateTime Utc();
    static DateTime Local();

private:
    friend class FrameLoop;
    static void Start(ITimeSource& source);
    static void Advance();
    static void Stop();
};

} // namespace Vantor
