/*
 * Runs EcsRunner against small systems that log each step into one shared diary, and compares the
 * diary with the order expected. A test registers systems under a feature, starts it, lifts the
 * pause and ticks; the hooks OnBegin, OnHear and OnWork let a system stop, delete or extend its
 * own feature in the middle of a step. Tick empties the diary first, so a test that cares about
 * the entries of Start, Stop or ForceUpdate reads the diary directly instead.
 */
#include "base/error.h"
#include "ecs/dormant/systems.h"
#include "ecs/systems/runner.h"
#include "harness/checks/counting_new.h"
#include "harness/checks/log_lines.h"
#include "world.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <new>

using namespace World;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The number is the priority: Global with 1 runs before Logic with 2, whichever is registered
// first.
constexpr FeatureId Global{"Global", 1}, Logic{"Logic", 2}, Visual{"Visual", 3};

// Writes down its steps, and what it is told of boats.
class DiarySystem : public System {
public:
    DiarySystem(std::string name, Group& boats, std::vector<std::string>& diary)
        : _name(std::move(name)), _boats(boats), _diary(diary) {}

    void Subscribe() override {
        Write("subscribes");
        // The hook is read when the boat is heard of, so a test can replace OnHear after the
        // system has subscribed.
        OnAdded(_boats, [this] { Write("hears", OnHear); });
    }
    void Initialize() override { Write("begins", OnBegin); }
    void Execute() override { Write("works", OnWork); }
    void Cleanup() override { Write("cleans"); }
    void TearDown() override { Write("ends"); }

    std::function<void()> OnBegin, OnHear, OnWork;

private:
    // The entry is written before the hook runs, so whatever the hook causes stands after it in
    // the diary.
    void Write(const std::string& what, const std::function<void()>& then = {}) {
        _diary.push_back(_name + " " + what);
        if (then) then();
    }

    const std::string _name;
    Group& _boats;
    std::vector<std::string>& _diary;
};

class Runner : public testing::Test {
protected:
    // Runs before the members are destroyed, so the runner lets go of the systems while they still
    // exist.
    ~Runner() override { _runner.Dispose(); }

    std::vector<std::string> Tick() {
        _diary.clear();
        _runner.Tick();
        return _diary;
    }

    Contexts _contexts;
    Group& _boats = _contexts.Game.AllOf<CLevel>();
    std::vector<std::string> _diary;
    DiarySystem _a{"A", _boats, _diary}, _b{"B", _boats, _diary}, _c{"C", _boats, _diary};
    EcsRunner _runner;
};

} // namespace

TEST_F(Runner, FeaturesRunByPriorityAndSystemsByRegistration) {
    _runner.Register(Logic, {&_b});
    _runner.Register(Global, {&_a});
    _runner.Register(Logic, {&_c});
    // A second start must add nothing: each system subscribes and begins once. All subscribe
    // before the first one begins.
    _runner.Start(Logic);
    _runner.Start(Logic);
    EXPECT_THAT(_diary, ElementsAre("B subscribes", "C subscribes", "B begins", "C begins"));
    EXPECT_THAT(Tick(), IsEmpty()); // it begins paused

    _runner.SetPaused(false);
    _runner.Start(Global);
    _contexts.Game.CreateEntity().Add<CLevel>();
    // Each system hears of the boat just before its own work, not when the boat is created. A
    // feature cleans up only after all its systems have worked, and before the next feature has
    // its turn.
    EXPECT_THAT(Tick(), ElementsAre("A hears", "A works", "A cleans", "B hears", "B works", "C hears", "C works",
                            "B cleans", "C cleans"));
    _diary.clear();
    _runner.Stop(Logic);
    _runner.Stop(Logic);
    EXPECT_THAT(_diary, ElementsAre("B ends", "C ends"));
    EXPECT_THAT(Tick(), ElementsAre("A works", "A cleans"));
}

TEST_F(Runner, OneFrameCanBeForced) {
    _runner.Register(Logic, {&_a});
    // Logic was never started and the runner is still paused, yet the forced frame works and
    // cleans, without subscribing or beginning.
    _runner.ForceUpdate(Logic);
    _runner.ForceUpdate(Visual); // nobody has registered that
    EXPECT_THAT(_diary, ElementsAre("A works", "A cleans"));
}

TEST_F(Runner, ASystemMayJoinOrEndARunningFeature) {
    _runner.Register(Logic, {&_a, &_b});
    _runner.Start(Logic);
    _runner.SetPaused(false);
    // C joins while the feature is running, so it subscribes and begins at once, within A's work,
    // and takes its turn after B in the same frame.
    _a.OnWork = [&] { _runner.Register(Logic, {&_c}); };
    EXPECT_THAT(Tick(),
        ElementsAre("A works", "C subscribes", "C begins", "B works", "C works", "A cleans", "B cleans", "C cleans"));
    // Stopping in the middle of a frame ends all three at once, so B and C do not work and nobody
    // cleans.
    _a.OnWork = [&] { _runner.Stop(Logic); };
    EXPECT_THAT(Tick(), ElementsAre("A works", "A ends", "B ends", "C ends"));
}

TEST_F(Runner, ASystemThatFailsStopsNobodyElse) {
    const LogLines errors;
    _runner.Register(Logic, {&_a, &_b});
    _runner.Start(Logic);
    _runner.SetPaused(false);
    _a.OnWork = [] { throw Error("bad record"); };
    // Several frames show that the failing system is neither dropped nor able to keep itself or B
    // from cleaning up.
    for (int frame = 0; frame < 3; ++frame)
        EXPECT_THAT(Tick(), ElementsAre("A works", "B works", "A cleans", "B cleans"));
    EXPECT_THAT(errors.Lines, Contains(HasSubstr("DiarySystem: Error: bad record")));
}

TEST_F(Runner, AFrameWithNothingToDoAllocatesNothing) {
    class IdleSystem : public System {
    public:
        explicit IdleSystem(Group& boats) : _boats(boats) {}
        void Subscribe() override {
            OnAddedOrRemoved(_boats, [] {});
        }

    private:
        Group& _boats;
    } idle(_boats);

    _runner.Register(Logic, {&idle});
    _runner.Start(Logic);
    _runner.SetPaused(false);
    // Counted only after the start, since registering and subscribing may allocate.
    const int before = allocations;
    _runner.Tick();
    EXPECT_EQ(allocations, before);
    // The system is a local that is gone before the fixture disposes of the runner, so its feature
    // is stopped while it still exists.
    _runner.Stop(Logic);
}

TEST_F(Runner, RunsNestedSystemsUntilOneOfThemDeletesTheFeature) {
    // A nested list runs in the place where it stands, so the order is A, B, C, and the cleaning
    // still waits until all have worked.
    Systems inner({&_b}), outer({&_a, &inner});
    _runner.Register(Logic, {&outer, &_c});
    _runner.Start(Logic);
    _runner.SetPaused(false);
    _contexts.Game.CreateEntity().Add<CLevel>();
    EXPECT_THAT(Tick(), ElementsAre("A hears", "A works", "B hears", "B works", "C hears", "C works", "A cleans",
                            "B cleans", "C cleans"));

    // B and C have not yet heard of the second boat when A deletes the feature, and they must not
    // hear of it afterwards. The later start finds nothing to run.
    _a.OnWork = [&] { _runner.Delete(Logic); };
    _contexts.Game.CreateEntity().Add<CLevel>();
    EXPECT_THAT(Tick(), ElementsAre("A hears", "A works", "A ends", "B ends", "C ends"));
    _runner.Start(Logic);
    EXPECT_THAT(Tick(), IsEmpty());
    EXPECT_NO_THROW(_contexts.Game.RemoveAll()); // no monitor holds on to the boat
}

TEST_F(Runner, NoSystemTakesAStepAfterItsEnd) {
    Systems nested({&_a, &_b});
    _runner.SetPaused(false);
    // The same steps are checked with a flat list and with a nested one. The feature is deleted at
    // the end of each pass, which leaves its id free for the next registration.
    for (const std::vector<System*>& systems : {std::vector<System*>{&_a, &_b}, std::vector<System*>{&nested}}) {
        _runner.Register(Logic, systems);
        // B has subscribed by then, so it is ended too, although it never began.
        _a.OnBegin = [&] { _runner.Stop(Logic); };
        _diary.clear();
        _runner.Start(Logic);
        EXPECT_THAT(_diary, ElementsAre("A subscribes", "B subscribes", "A begins", "A ends", "B ends"));

        _a.OnBegin = {};
        _a.OnHear = [&] { _runner.Delete(Logic); };
        // A stopped feature keeps its systems and can start again, unlike a deleted one.
        _runner.Start(Logic);
        _contexts.Game.CreateEntity().Add<CLevel>();
        EXPECT_THAT(Tick(), ElementsAre("A hears", "A ends", "B ends"));
    }

    _runner.Register(Logic, {&_a, &_b});
    _a.OnWork = [&] { _runner.Delete(Logic); };
    _diary.clear();
    // The feature was never started, so deleting it writes no end, but B's work and all cleaning
    // are still skipped.
    _runner.ForceUpdate(Logic);
    EXPECT_THAT(_diary, ElementsAre("A works"));
}
