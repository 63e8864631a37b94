/*
 * Holds the one frame clock of the program. Start takes a time source and resets the values,
 * Advance reads the source once a frame, and the getters repeat those values until the next
 * Advance. Dates and the stopwatch go straight to the source. The source is not owned and has to
 * live until Stop puts the machine's own back.
 */
#include "base/time/clock.h"

#include "base/time/date_time.h"

#include <algorithm>
#include <chrono>
#include <thread>

namespace Vantor {

namespace {

// A phone that slept would otherwise fire an hour of hold-button repeats.
constexpr double LongestFrame = 1.0 / 3;

MachineTime machine;
ITimeSource* source = &machine;

struct {
    double Moment = 0; // of the source, when the frame began
    float Delta = 0;
    float RealDelta = 0;
    double Time = 0;
    double Real = 0;
    std::int64_t Frame = 0;
    float TimeScale = 1;
} now;

} // namespace

double MachineTime::Seconds() {
    // The steady clock does not jump when somebody sets the device's date.
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void MachineTime::Sleep(double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); }

DateTime MachineTime::Utc() {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, DateTime::TicksPerSecond>>;
    const auto sinceUnixStart = std::chrono::system_clock::now().time_since_epoch();
    return DateTime(DateTime::UnixStart + std::chrono::duration_cast<Ticks>(sinceUnixStart).count());
}

DateTime MachineTime::Local() { return Utc().ToLocal(); }

float Clock::Delta() { return now.Delta; }
float Clock::RealDelta() { return now.RealDelta; }
double Clock::Time() { return now.Time; }
double Clock::Real() { return now.Real; }
std::int64_t Clock::Frame() { return now.Frame; }

double Clock::Stopwatch() { return source->Stopwatch(); }

float Clock::TimeScale() { return now.TimeScale; }
void Clock::SetTimeScale(float scale) { now.TimeScale = std::clamp(scale, 0.f, 10.f); }

DateTime Clock::Utc() { return source->Utc(); }
DateTime Clock::Local() { return source->Local(); }

void Clock::Start(ITimeSource& time) {
    source = &time;
    // Brings back time scale 1 and frame 0; the latter tells Advance that there is no earlier
    // moment to measure from.
    now = {};
}

void Clock::Stop() { source = &machine; }

void Clock::Advance() {
    const double moment = source->Seconds();
    const double passed = now.Frame == 0 ? 0 : std::clamp(moment - now.Moment, 0.0, LongestFrame);
    // Keeps the true moment, not the capped one, so time beyond the cap is dropped and not made up
    // later: after a sleep of 5 seconds one frame counts 1/3, and the next is normal again.
    now.Moment = moment;
    now.RealDelta = static_cast<float>(passed);
    now.Delta = now.RealDelta * now.TimeScale;
    now.Real += now.RealDelta;
    now.Time += now.Delta;
    ++now.Frame;
}

} // namespace Vantor
