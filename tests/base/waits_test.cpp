/*
 * Checks when waits end and in which order, and how cancellation, events, mutexes and delegates
 * act on them. Watch turns the end of a task into words, and Said returns and empties the words so
 * far, so a comparison covers only the steps since the last one. Firing an event or cancelling a
 * token makes a waiting flow ready, and a frame run by hand lets it go on. A wait whose outcome is
 * already known ends at the call.
 */
#include "base/dormant/async_delegate.h"
#include "base/error.h"
#include "base/tasks/async_event.h"
#include "base/tasks/async_mutex.h"
#include "base/tasks/waits.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Waits : public testing::Test {
protected:
    // Says how a task ended, when it has.
    Task<> Watch(std::string name, Task<> task) {
        try {
            co_await task;
        } catch (const Cancelled&) {
            name += " cancelled";
        } catch (const Error& error) {
            name += std::string(" ") + error.what();
        }
        Say(name);
    }
    void Say(const std::string& text) { _said += (_said.empty() ? "" : ", ") + text; }
    std::string Said() { return std::exchange(_said, {}); }

    // A task that has ended already counts 0 frames, and the limit of 1000 stops the loop for one
    // that never ends.
    int FramesUntilEnd(const Task<>& task, double secondsEach = 1.0 / 60) {
        int frames = 0;
        for (; !task.HasEnded() && frames < 1000; ++frames) _frames.Run(1, secondsEach);
        return frames;
    }

    // The guard is held across the wait for the gate, so the others stay in line until this one is
    // out.
    Task<> Pass(AsyncMutex& mutex, std::string name, CancellationToken token = {}) {
        const AsyncMutex::Guard guard = co_await mutex.Lock(std::move(token));
        Say(name + " in");
        co_await _gate.WaitAsync();
        Say(name + " out");
    }
    Task<> JoinList(WaitList& list) { co_await list.Join({}); }
    // The events are taken by value, yet copies share their state, which lets two of these flows
    // answer each other.
    Task<> AnswerAtOnce(AsyncEvent call, AsyncEvent answer) {
        for (;;) {
            co_await call.WaitAsync();
            // Without this the next wait would end at once on the old signal.
            call.Reset();
            answer.FireEvent();
        }
    }

    std::string _said;
    AsyncEvent _gate;
    CancellationSource _source;
    ManualFrames _frames;
};

} // namespace

TEST_F(Waits, EndAtTheirPlaceInTheFrame) {
    const AsyncEvent early, late, drawn;
    const Subscription update = _frames.Loop.At(FrameStep::Update).Subscribe([&] {
        Say("update");
        late.FireEvent();
    });
    const Subscription draw = _frames.Loop.At(FrameStep::Draw).Subscribe([&] {
        Say("draw");
        drawn.FireEvent();
    });
    const Subscription input = _frames.Loop.At(FrameStep::Input).Subscribe([&] {
        Say("input");
        early.FireEvent();
        _source.Cancel();
    });
    Watch("drawn", drawn.WaitAsync()).Forget();
    Watch("late", late.WaitAsync()).Forget();
    Watch("end of frame", EndOfFrame()).Forget();
    Watch("gate", _gate.WaitAsync(_source.Token())).Forget();
    Watch("early", early.WaitAsync()).Forget();
    Watch("next frame", NextFrame()).Forget();
    _frames.Run();
    // What Input fires goes on before Update, the oldest wait first, so gate comes before early
    // although early was fired first.
    EXPECT_EQ(Said(), "input, next frame, gate cancelled, early, update, late, draw, end of frame");
    _frames.Run();
    // Draw fired this too late for the first frame, so drawn follows the next input.
    EXPECT_EQ(Said(), "input, drawn, update, draw");
}

TEST_F(Waits, TheOldestGoesFirst) {
    const AsyncEvent first, second;
    Watch("a", first.WaitAsync()).Forget();
    Watch("b", second.WaitAsync()).Forget();
    Watch("c", first.WaitAsync()).Forget();
    second.FireEvent();
    first.FireEvent();
    _frames.Run();
    EXPECT_EQ(Said(), "a, b, c");
}

TEST_F(Waits, CountFramesAndSeconds) {
    EXPECT_EQ(FramesUntilEnd(NextFrame()), 1);
    EXPECT_EQ(FramesUntilEnd(Frames(3)), 3);
    EXPECT_EQ(FramesUntilEnd(Frames(0)), 0);
    EXPECT_EQ(FramesUntilEnd(GameDelay(1)), 60);
    EXPECT_EQ(FramesUntilEnd(GameDelay(0)), 0);
    // Frames of 0.1 s add up to 0.1, 0.2 and 0.3, so the third passes 0.25.
    EXPECT_EQ(FramesUntilEnd(RealDelay(0.25f), 0.1), 3);

    Clock::SetTimeScale(2);
    // At double speed 30 frames make a game second, while RealDelay ignores the scale.
    EXPECT_EQ(FramesUntilEnd(GameDelay(1)), 30);
    EXPECT_EQ(FramesUntilEnd(RealDelay(1)), 60);
    Clock::SetTimeScale(0);
    const Task<> stopped = GameDelay(0.01f);
    _frames.Run(100);
    EXPECT_FALSE(stopped.HasEnded());
}

TEST_F(Waits, TestAConditionAtOnceAndThenInEveryFrame) {
    int tests = 0;
    EXPECT_EQ(FramesUntilEnd(WaitUntil([] { return true; })), 0);
    // Tested once at the call and once in each of two frames, which makes 3. The next wait counts
    // 4 at its call and throws at 5 in the first frame.
    EXPECT_EQ(FramesUntilEnd(WaitUntil([&] { return ++tests == 3; })), 2);
    Watch("condition", WaitUntil([&] { return ++tests == 5 ? throw Error("fails") : false; })).Forget();
    _frames.Run(2);
    EXPECT_EQ(Said(), "condition fails");

    const auto cancelling = [this] {
        _source.Cancel();
        return false;
    };
    // The condition cancels its own wait during the first test, and that counts without a frame.
    EXPECT_THROW(WaitUntil(cancelling, _source.Token()).Result(), Cancelled);
}

TEST_F(Waits, ATokenThatIsCancelledAlreadyWins) {
    _source.Cancel();
    const CancellationToken token = _source.Token();
    // An open gate, a free mutex and delays of 0 would end at once, but the token is looked at
    // first.
    _gate.FireEvent();
    AsyncMutex mutex;
    for (const Task<>& task :
        {NextFrame(token), Frames(0, token), EndOfFrame(token), GameDelay(0, token), RealDelay(0, token),
            WaitUntil([] { return true; }, token), _gate.WaitAsync(token), Pass(mutex, "", token)})
        EXPECT_THROW(task.Result(), Cancelled);
}

TEST_F(Waits, CancellingEndsTheWaitOnlyAndAlsoOneThatWasAboutToGoOn) {
    CancellationSource other;
    const CancellationSource both = CancellationSource::Linked(_source.Token(), other.Token());
    Watch("linked", _gate.WaitAsync(both.Token())).Forget();
    Watch("cancelled", _gate.WaitAsync(_source.Token())).Forget();
    Watch("plain", _gate.WaitAsync()).Forget();
    // Makes all three waits ready, but none goes on before a frame, so the two that depend on
    // _source can still end as cancelled.
    _gate.FireEvent();
    _source = {}; // a source that goes cancels what it stood for
    EXPECT_EQ(Said(), "");
    _frames.Run();
    EXPECT_EQ(Said(), "linked cancelled, cancelled cancelled, plain");
    EXPECT_FALSE(other.IsCancelled());
    const CancellationSource heir = std::move(other);
    EXPECT_FALSE(other.IsCancelled()) << "one that was moved away stands for nothing";

    auto list = std::make_unique<WaitList>();
    Watch("list", JoinList(*list)).Forget();
    // Whoever waits in a list is cancelled when the list goes.
    list.reset();
    _frames.Run();
    EXPECT_EQ(Said(), "list cancelled");
}

TEST_F(Waits, AnEventKeepsItsFirstOutcomeUntilItIsReset) {
    Watch("open", _gate.WaitAsync()).Forget();
    // Resetting an event that has no outcome yet cancels those who wait for it.
    _gate.Reset();
    Watch("failed", _gate.WaitAsync()).Forget();
    _gate.FireException(std::make_exception_ptr(Error("with this")));
    _gate.FireEvent();
    Watch("later", _gate.WaitAsync()).Forget();
    EXPECT_EQ(Said(), "later with this");
    // The failed wait has its outcome already, so this reset does not turn it into a cancelled
    // one.
    _gate.Reset();
    Watch("new", _gate.WaitAsync()).Forget();
    _frames.Run();
    EXPECT_EQ(Said(), "open cancelled, failed with this");
    _gate.FireEvent();
    _frames.Run();
    EXPECT_EQ(Said(), "new");
}

TEST_F(Waits, AResultGoesToAllWhoWait) {
    const AsyncResult<std::string> answer;
    const auto first = answer.WaitAsync(), second = answer.WaitAsync();
    answer.SetResult("yes");
    answer.SetResult("no");
    _frames.Run();
    EXPECT_EQ(first.Result() + second.Result() + answer.WaitAsync().Result(), "yesyesyes");
    answer.Reset();
    EXPECT_FALSE(answer.WaitAsync().HasEnded());
}

TEST_F(Waits, DelegatesAreAwaitedInARowOrAllTogether) {
    const Promise<> broken;
    const AsyncDelegate<std::string> call = {
        [this](const std::string& word) { return Watch(word + " 1", NextFrame()); },
        [this, broken](const std::string& word) {
            Say(word + " 2");
            return broken.Wait();
        },
        [this](const std::string& word) { return Watch(word + " 3", NextFrame()); },
    };
    Watch("row", WaitSequenceAsync(call, "in a row")).Forget();
    Watch("all", WaitWhenAllAsync(call, "all")).Forget();
    Watch("none", WaitSequenceAsync(AsyncDelegate<>())).Forget();
    // All three calls of "all" have begun, the row has only made its first, and an empty delegate
    // ends at once.
    EXPECT_EQ(Said(), "all 2, none");
    _frames.Run();
    EXPECT_EQ(Said(), "in a row 1, in a row 2, all 1, all 3");
    broken.Fail(std::make_exception_ptr(Error("breaks")));
    _frames.Run();
    // "in a row 3" is never said, as the failure of the second call ends the row.
    EXPECT_EQ(Said(), "all breaks, row breaks");
}

TEST_F(Waits, WhenAllLetsAllEndAndThrowsTheFirstFailureOfTheList) {
    const Promise<> a, b, c;
    Watch("all", WhenAll({a.Wait(), b.Wait(), c.Wait()})).Forget();
    c.Fail(std::make_exception_ptr(Error("c")));
    a.Cancel();
    _frames.Run();
    EXPECT_EQ(Said(), "");
    // Fails last but stands before c in the list, and an error goes before the cancelling of a.
    b.Fail(std::make_exception_ptr(Error("b")));
    _frames.Run();
    EXPECT_EQ(Said(), "all b");
    Watch("all", WhenAll({Task<>(), a.Wait()})).Forget();
    EXPECT_EQ(Said(), "all cancelled");

    const Promise<std::string> left, right;
    const auto both = WhenAll(std::vector{left.Wait(), right.Wait()});
    right.Set("right");
    left.Set("left");
    left.Set("changed");
    _frames.Run();
    // The results keep the order of the list, although right was set first.
    EXPECT_THAT(both.Result(), ElementsAre("left", "right"));
}

TEST_F(Waits, AMutexLetsOneAfterTheOtherThrough) {
    AsyncMutex mutex;
    CancellationSource second;
    std::optional<AsyncMutex::Guard> own = mutex.Lock().Result();
    Pass(mutex, "1", _source.Token()).Forget();
    Pass(mutex, "2", second.Token()).Forget();
    Pass(mutex, "3").Forget();
    Pass(mutex, "4").Forget();
    second.Cancel(); // in the middle of the line
    _frames.Run();
    // Passes the lock to 1, which is then cancelled before its frame, so the lock goes on to 3.
    own.reset();
    _source.Cancel(); // when it is its turn already
    _frames.Run();
    EXPECT_EQ(Said(), "3 in");
    _gate.FireEvent();
    _frames.Run();
    // The gate stays open, so 4 is not held up at it and both finish in one frame.
    EXPECT_EQ(Said(), "3 out, 4 in, 4 out");
}

TEST_F(Waits, FlowsThatNeverWaitForAFrameAreStoppedAndNamed) {
    const LogLines errors;
    const AsyncEvent ping, pong;
    AnswerAtOnce(ping, pong).Forget();
    AnswerAtOnce(pong, ping).Forget();
    Watch("others", Frames(2)).Forget();
    // Starts an exchange that would never leave the frame. The loop has to break it off, so that
    // "others" still gets its two frames.
    ping.FireEvent();
    _frames.Run();
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("AnswerAtOnce")));
    _frames.Run();
    EXPECT_EQ(Said(), "others");
}
