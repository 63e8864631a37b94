/*
 * Checks how coroutine tasks start, wait, hand on results or failures and free what they hold. The
 * tests open a gate or cancel a promise, run a frame and compare what was said. Said empties the
 * text as it returns it, so a comparison covers only what came since the last one. The final test
 * keeps its own text, because it watches flows that go when the frame loop ends.
 */
#include "base/error.h"
#include "base/tasks/promise.h"
#include "base/tasks/waits.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Tasks : public testing::Test {
protected:
    // Says when it goes.
    struct Thing {
        Thing(Tasks& test, std::string name) : Test(&test), Name(std::move(name)) {}
        // The thing moved from falls silent, so a name is said once however often it is moved on
        // its way into a coroutine.
        Thing(Thing&& other) noexcept : Test(std::exchange(other.Test, nullptr)), Name(std::move(other.Name)) {}
        ~Thing() {
            if (Test) Test->Say("~" + Name);
        }
        Tasks* Test;
        std::string Name;
    };

    void Say(const std::string& text) { _said += text + " "; }
    std::string Said() { return std::exchange(_said, {}); }

    // The unnamed parameter is kept in the coroutine and goes after the local, so its "~" tells
    // when nothing is left.
    Task<int> Work(Thing) {
        const Thing local(*this, "local");
        Say("begin");
        co_await _gate.Wait();
        Say("end");
        co_return 7;
    }
    Task<> Await(std::string name, Task<int> task) {
        try {
            Say(name + "=" + std::to_string(co_await task));
        } catch (const FormatError& error) {
            Say(name + ":" + error.what());
        }
    }
    Task<int> FailAfter(Task<> task) {
        co_await task;
        throw FormatError("bad");
    }

    std::string _said;
    Promise<> _gate;
    ManualFrames _frames;
};

// Its result cannot be copied, so the task has to hand it on by moving.
Task<std::vector<std::unique_ptr<int>>> MakeNumbers() {
    std::vector<std::unique_ptr<int>> numbers;
    numbers.push_back(std::make_unique<int>(3));
    co_await NextFrame();
    co_return numbers;
}
Task<int> FirstNumber() {
    const auto numbers = co_await MakeNumbers();
    co_return *numbers.front();
}

} // namespace

TEST_F(Tasks, RunAtTheCallAndLetWaitersGoOnWhenNothingOfTheCoroutineIsLeft) {
    const Task<int> task = Work(Thing(*this, "parameter"));
    Await("a", task).Forget();
    Await("b", task).Forget();
    EXPECT_EQ(Said(), "begin ");

    _gate.Set();
    // Set only makes the coroutine ready; it goes on in the next frame.
    EXPECT_EQ(Said(), "");
    _frames.Run();
    EXPECT_EQ(Said(), "end ~local ~parameter a=7 b=7 ");

    // The task has ended, so its result is there without another frame.
    Await("late", task).Forget();
    EXPECT_EQ(Said(), "late=7 ");
}

TEST_F(Tasks, HandOverResults) {
    const Task<int> number = FirstNumber();
    EXPECT_THROW((void)number.Result(), InvalidOperationError);
    _frames.Run();
    EXPECT_EQ(number.Result(), 3);

    const Promise<std::string> name;
    name.Set("Ada");
    const Task<std::string> task = name.Wait();
    // Result leaves the value in place; if it were moved out, the second call would give an empty
    // text.
    EXPECT_EQ(task.Result() + task.Result(), "AdaAda");
}

TEST_F(Tasks, AFailureReachesEveryWaiterOrElseTheLog) {
    const LogLines errors;
    {
        const Task<int> task = FailAfter(_gate.Wait());
        Await("a", task).Forget();
        Await("b", task).Forget();
        // Nobody awaits this one, so its failure goes to the log, while that of the first was
        // handed to its waiters.
        FailAfter(_gate.Wait()).Forget();
        _gate.Set();
        _frames.Run();
    }
    EXPECT_EQ(Said(), "a:bad b:bad ");
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("Tasks::FailAfter(Task<>): FormatError: bad")));

    Promise<> cancelled;
    FailAfter(cancelled.Wait()).Forget();
    cancelled.Cancel();
    _frames.Run();
    // Still the one line from before: a cancelled flow is not logged.
    EXPECT_EQ(errors.Lines.size(), 1u);
}

TEST_F(Tasks, AMemberKeepsItsObjectUntilItHasEnded) {
    struct Base {
        virtual ~Base() = default;
        int Padding = 0;
    };
    struct Service : Base {
        explicit Service(Thing thing) : Own(std::move(thing)) {}
        Task<int> Run(Task<> until) {
            co_await until;
            co_return Number;
        }
        Thing Own;
        int Number = 5;
    };
    auto* service = new Service(Thing(*this, "service"));
    const Task<int> task = service->Run(_gate.Wait());
    // Run is still waiting and reads Number afterwards, so the object may only go when Run has
    // ended.
    FlowMemory::Delete(service);
    EXPECT_EQ(Said(), "");

    _gate.Set();
    _frames.Run();
    EXPECT_EQ(Said(), "~service ");
    EXPECT_EQ(task.Result(), 5);
}

TEST(TasksAtTheEnd, GoWithTheFrameLoopTheYoungestFirst) {
    // Static, since the local struct below cannot use an ordinary variable of this function.
    static std::string said;
    struct Thing {
        explicit Thing(std::string name) : Name(std::move(name)) {}
        ~Thing() { said += "~" + Name; }
        std::string Name;
    };
    struct Flow {
        static Task<> Inner(CancellationToken token) {
            const Thing thing("inner ");
            co_await NextFrame(token);
        }
        static Task<> Outer(CancellationToken token) {
            const Thing thing("outer ");
            co_await Inner(token);
        }
    };
    // Outlives the frames, so that Cancel at the end comes when the flows are already gone and
    // must not reach them.
    CancellationSource source;
    {
        ManualFrames frames;
        Flow::Outer(source.Token()).Forget();
        EXPECT_THAT(frames.Loop.EndFlows(), testing::IsEmpty());
        // Outer began first and then called Inner, so Inner is the younger.
        EXPECT_EQ(std::exchange(said, {}), "~inner ~outer ");

        frames.Run();
        WaitUntil([] { return false; }, source.Token()).Forget();
        Flow::Outer(source.Token()).Forget();
    }
    EXPECT_EQ(said, "~inner ~outer ");
    source.Cancel();
}
