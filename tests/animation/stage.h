/*
 * Gives animation tests a ready scene built from JSON and the means to drive it. A test calls
 * Build or BuildTimeline first, since the lookups need the scene, then runs frames and compares
 * states, triggers or log lines. Times in the tests follow from the lengths of the states and ways
 * set here.
 */
#pragma once

#include "animation/floor.h"
#include "animation/timelines/timeline_base.h"
#include "engine/motion/animator.h"
#include "engine/motion/spline.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

// A small works for actors and timelines: a hand on a straight way of four units, who walks one a second and whose
// gestures take a second; a machine that smokes; a box. A test adds its own objects beside them.
class Stage : public SceneTest {
protected:
    Stage() {
        Client::DescribeAnimation(Types);
        // A trigger's time is a share of its state: 0.6 of one second fires at 0.6 s.
        Content.Add("animators/hand.json", R"({"states": {
            "idle": {"seconds": 1, "loop": true}, "walk": {"seconds": 1, "loop": true},
            "idle-box": {"seconds": 1, "loop": true}, "walk-box": {"seconds": 1, "loop": true},
            "load": {"seconds": 1, "next": "idle-box", "with": [{"type": "AnimatorCustomEvents",
                "_eventTriggers": [{"_normalizedTime": 0.6, "_triggerId": "Load"}]}]},
            "unload": {"seconds": 1, "with": [{"type": "AnimatorCustomEvents",
                "_eventTriggers": [{"_normalizedTime": 0.6, "_triggerId": "Unload"}]}]},
            "shrug": {"seconds": 1}}})");
        Content.Add("animators/machine.json", R"({"states": {
            "idle": {"seconds": 1, "loop": true}, "work": {"seconds": 2, "loop": true},
            "open": {"seconds": 0.5}, "close": {"seconds": 0.5}}})");
    }
    // Any log line still held fails the test, so a test that expects errors has to take them out
    // of Errors.Lines first.
    ~Stage() override { EXPECT_THAT(Errors.Lines, testing::IsEmpty()); }

    // objects ends the list of children after a comma, so it must hold at least one JSON object;
    // the default "{}" keeps the list valid. Several are parted by commas.
    void Build(const std::string& objects = "{}") {
        Show(R"({"name": "Stage", "children": [
            {"name": "Way", "with": [{"type": "Spline"}],
             "children": [{"name": "A"}, {"name": "B", "at": [2, 0, 0]}, {"name": "C", "at": [4, 0, 0]}]},
            {"name": "Hand", "with": [{"type": "Animator", "_controller": "hand"}, {"type": "AnimatorActor", "_animator": "."},
                {"type": "SplineWalker", "_spline": "../Way"}]},
            {"name": "Legs", "with": [{"type": "BezierWalkerWithSpeedActor", "_walker": "../Hand"}]},
            {"name": "Turn", "with": [{"type": "TransformLookAtActor", "_transform": "../Hand"}]},
            {"name": "Machine", "at": [2, 0, 3], "with": [{"type": "Animator", "_controller": "machine"},
                {"type": "AnimatorActor", "_animator": "."}, {"type": "ParticleSystem", "_playsAtOnce": false, "_loops": true},
                {"type": "ParticleSystemActor", "_particleSystem": ["."]}]},
            {"name": "Top", "at": [0, 10, 0]},
            {"name": "Box", "active": false, "with": [{"type": "SyncTransform", "_masterObject": "../Hand"}]},
            )" +
             objects + "]}");
        Frames.Run();
    }

    // The object "Timeline" with these behaviours, beside further objects.
    Client::TimelineBase& BuildTimeline(const std::string& behaviours, const std::string& objects = "{}") {
        Build(R"({"name": "Timeline", "with": [)" + behaviours + "]}, " + objects);
        auto& timeline = Get<Client::TimelineBase>("Timeline");
        // Listens before the caller can enter the timeline, so that Heard misses nothing.
        Listen(timeline.OnEvent);
        return timeline;
    }

    // The members that all timelines of a worker have.
    static inline const std::string Worker = R"("_actors": ["../Hand", "../Legs", "../Turn"],
        "_animatorActor": "../Hand", "_bezierWalkerActor": "../Legs", "_lookAtActor": "../Turn")";

    // Finds the stage as the parent of the first spline, so Way must still exist and be found
    // before any spline a test adds. Paths start at the stage's children.
    Engine::Transform& Place(std::string_view path) {
        return *Engine::Scenes::FindAll<Engine::Spline>().at(0)->Tm().Parent()->Child(path);
    }
    // The result of Find is not checked: the object must exist and carry a T. A base class will
    // do, as with TimelineBase.
    template <class T> T& Get(std::string_view path) { return *Place(path).Object().Find<T>(); }
    bool IsIn(std::string_view path, std::string_view state) {
        return Get<Engine::Animator>(path).Current().NameHash == Engine::Animator::Hash(state);
    }
    // Sixty frames make a second, rounded to the nearest: 0.3 gives 18 frames, and 0 gives none.
    void Run(double seconds) { Frames.Run(static_cast<int>(seconds * 60 + 0.5)); }

    // Notes triggers by their names and the end as "!".
    void Listen(Client::ActorEvent& events) {
        // Storing the new subscription replaces the one before, so one source is heard at a time.
        _listening = events.Subscribe([this](Client::ActorEventId id, std::string_view trigger) {
            Heard += id == Client::ActorEventId::Complete ? "!" : trigger;
        });
    }
    std::string Heard;
    LogLines Errors;

private:
    // Declared after Heard and so destroyed before it, as the callback writes there.
    Vantor::Subscription _listening;
};
