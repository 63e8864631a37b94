/*
 * Plays a chain of tweens as one. Append marks each tween as a step, so that only the sequence
 * advances it, and time that one step leaves over goes to the next. At the end of a loop the steps
 * are rewound, or with YoYo shown backwards from the last to the first.
 */
#include "engine/motion/tween_state.h"

#include <iterator>
#include <ranges>

namespace Engine {

namespace {

struct SequenceTween : TweenState {
    double Advance(double seconds) override {
        if (IsPaused) return 0;
        Elapsed += seconds;
        if (!HasBegun && Elapsed < Delay - Tolerance) return 0;
        if (!std::exchange(HasBegun, true)) Elapsed -= Delay;
        if (GoesBack()) { // from here on Elapsed is what no step has used yet
            const double once = Once();
            ShowBack(once - Elapsed);
            if (Elapsed < once - Tolerance) return 0;
            Elapsed = std::max(Elapsed - once, 0.0);
        }
        while (_next < Steps.size()) {
            TweenState& step = *Steps[_next];
            if (step.IsRunning()) Elapsed = step.Advance(Elapsed);
            // The end callback of a step may have killed the sequence, so Now is checked too.
            if (step.IsRunning() || Now != Stage::Running) return 0;
            ++_next;
            GatherOwners();
        }
        if (++_loop != LoopCount) {
            if (GoesBack())
                GatherOwners();
            else
                Replay();
            // Time left over waits in Elapsed for the next call, so an endless sequence of no
            // length cannot hold up the frame.
            return 0;
        }
        Finish(Stage::Ended);
        return Elapsed;
    }
    void Show(float share, int) override { ShowBack(share * Once()); } // as a step of another that goes back
    float Once() override {
        float length = 0;
        for (const auto& step : Steps) length += step->Length();
        return length;
    }
    void Restore() override {
        _loop = 0;
        Replay();
    }
    void Stopped() override {
        for (const auto& step : Steps) step->Stop();
    }

    // What it has still to move.
    void GatherOwners() {
        Owners.clear();
        for (const auto& step : Steps | std::views::drop(GoesBack() ? 0 : _next))
            std::ranges::copy(step->Owners, std::back_inserter(Owners));
    }

    std::vector<std::shared_ptr<TweenState>> Steps;

private:
    // With four loops, 1 and 3 go back. The last check matters for an odd count, which _loop
    // reaches at the end.
    bool GoesBack() const { return LoopKind == Loop::YoYo && _loop % 2 == 1 && _loop != LoopCount; }

    // Of steps that have all been played, undoes what came after that moment.
    void ShowBack(double seconds) {
        double start = Once();
        // With steps of 1 and 2 seconds, moment 0.5 shows the second at its start and the first at
        // 0.5, and stops there.
        for (const auto& step : Steps | std::views::reverse) {
            start -= step->Length();
            if (step->HasAllOwners()) step->ShowAt(std::max(seconds - start - step->Delay, 0.0));
            if (start < seconds) return;
        }
    }

    void Replay() {
        // Last step first: where two move the same object, the start of the earlier one must be
        // written last.
        for (const auto& step : Steps | std::views::reverse) step->Rewind();
        _next = 0;
        GatherOwners();
    }

    std::size_t _next = 0;
    int _loop = 0;
};

} // namespace

Sequence& Sequence::Append(const Tween& tween) {
    // Needs a tween that a call has made: an empty one has no state to mark.
    tween._state->IsStep = true;
    _steps.push_back(tween._state);
    return *this;
}

Sequence& Sequence::Wait(float seconds) { return Append(Tweens::Call(seconds, {})); }
Sequence& Sequence::Call(std::function<void()> call) { return Append(Tweens::Call(0, std::move(call))); }

Tween Sequence::Start() {
    const auto state = std::make_shared<SequenceTween>();
    state->Curve = Ease::Linear;
    state->Steps = std::move(_steps);
    state->GatherOwners();
    return Tweens::Start(state);
}

} // namespace Engine
