#pragma once

#include "base/log.h"
#include "base/tasks/wait_list.h"
#include "base/time/clock.h"
#include "engine/motion/tween.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <utility>

namespace Engine {

// What stands behind a Tween: its delay, its loops and its end. A kind of tween adds what is moved. Only for the files
// of this folder.
struct TweenState : std::enable_shared_from_this<TweenState> {
    enum class Stage { Running, Ended, Killed };

    virtual ~TweenState() = default;

    // What is moved
    virtual void Begin() {}           // at the end of the delay
    virtual void Show(float, int) {}  // the eased share of one loop, and its number
    virtual void Restore() {}         // as it was at the beginning
    virtual void Stopped() {}         // before its end
    virtual float Way() { return 0; } // in units or degrees, once it has begun

    // Of one loop.
    virtual float Once() {
        if (!IsBySpeed) return Seconds;
        if (!HasBegun && IsRunning()) Begin();
        return Seconds > 0 ? Way() / Seconds : 0;
    }
    float Length() {
        if (LoopCount < 0) return std::numeric_limits<float>::infinity();
        return Delay + static_cast<float>(LoopCount) * Once();
    }

    bool HasAllOwners() const { return std::ranges::all_of(Owners, &AnyRef::operator bool); }
    bool IsRunning() const { return Now == Stage::Running && HasAllOwners(); }

    // Plays on. Returns the seconds that were left over when it ended.
    virtual double Advance(double seconds) {
        if (IsPaused) return 0;
        Elapsed += seconds;
        if (Elapsed < Delay - Tolerance) return 0;
        if (!std::exchange(HasBegun, true)) Begin();
        const double moving = std::max(Elapsed - Delay, 0.0);
        if (!ShowAt(moving)) return 0;
        const double left = std::max(moving - static_cast<double>(Once()) * LoopCount, 0.0);
        Finish(Stage::Ended);
        return left;
    }

    // Shows it as it is so many seconds after its delay. True when that is its end.
    bool ShowAt(double moving) {
        const double once = Once();
        const bool isOver = LoopCount >= 0 && moving >= once * LoopCount - Tolerance;
        const int loop = isOver ? LoopCount - 1 : once > 0 ? static_cast<int>(moving / once) : 0;
        float share = isOver || once <= 0 ? 1 : static_cast<float>(moving / once - loop);
        if (LoopKind == Loop::YoYo && loop % 2 == 1) share = 1 - share;
        Show(Eased(Curve, share), loop);
        return isOver;
    }

    void Rewind() {
        if (std::exchange(HasBegun, false) && HasAllOwners()) Restore();
        Elapsed = 0;
        if (Now == Stage::Ended) Now = Stage::Running; // a step of a sequence that begins anew
    }

    void Kill() {
        if (IsRunning())
            Finish(Stage::Killed);
        else
            Follow(); // a token may have stopped it just now
    }

    // Ends it, with all that follows.
    void Finish(Stage stage) {
        if (End(stage)) Follow();
    }

    // Stops it now. What follows comes at the next resume point, or when somebody kills it before that.
    void Stop() {
        if (!End(Stage::Killed)) return;
        FollowLater(shared_from_this()).Forget();
        Later.Release();
    }

    bool End(Stage stage) {
        if (Now != Stage::Running) return false;
        Now = stage;
        HasToFollow = true;
        if (stage == Stage::Killed) Stopped();
        return true;
    }

    void Follow() {
        if (!std::exchange(HasToFollow, false)) return;
        try {
            if (Now == Stage::Ended && Ended && HasAllOwners()) Ended();
        } catch (...) {
            Log::Exception("The end of a tween");
        }
        Waits.ReleaseAtOnce();
    }
    static Task<> FollowLater(std::shared_ptr<TweenState> state) {
        co_await state->Later.Join({});
        state->Follow();
    }

    static constexpr double Tolerance = 1e-6;

    std::vector<AnyRef> Owners; // it ends with any of them

    Ease Curve = Ease::OutQuad;
    float Seconds = 0; // of one loop, or the speed
    float Delay = 0;
    int LoopCount = 1;
    Loop LoopKind = Loop::Restart;
    bool IsRealTime = false;
    bool IsBySpeed = false;
    bool IsRelative = false;
    std::optional<Vec4> Start;
    std::function<void()> Ended;

    std::int64_t FirstFrame = Clock::Frame();
    double Elapsed = 0;
    bool HasBegun = false;
    bool IsPaused = false;
    bool IsStep = false; // of a sequence, which plays it
    Stage Now = Stage::Running;
    bool HasToFollow = false; // callback and waiters
    WaitList Waits, Later;
};

} // namespace Engine
