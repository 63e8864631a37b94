/*
 * Measures how long the tasks of animators, walkers and particle systems last by running frames of
 * a built stage. Each test builds its stage, starts an actor and either lets SecondsOf run the
 * task to its end or steps the frames itself to look at a moment in between.
 */
#include "animation/actors/animator_actor.h"
#include "animation/actors/bezier_walker_with_speed_actor.h"
#include "animation/actors/particle_system_actor.h"
#include "animation/actors/walking.h"
#include "animation/stage.h"

using namespace Client;
using namespace Engine;

namespace {

class Actors : public Stage {
protected:
    // Counts frames at 60 a second, at most 6000: a task that ends after 120 frames took 2
    // seconds, and one that has already ended gives exactly 0.
    double SecondsOf(const Task<>& task) {
        int frames = 0;
        for (; !task.HasEnded() && frames < 6000; ++frames) Frames.Run();
        // Rethrows what ended the task, so a stopped walk surfaces here as Cancelled.
        task.Result();
        return frames / 60.0;
    }
};

TEST_F(Actors, AnAnimatorsPlayLastsAsItsModeSays) {
    Build();
    auto& hand = Get<AnimatorActor>("Hand");
    EXPECT_EQ(SecondsOf(hand.PlayAsync({"walk"})), 0);
    EXPECT_NEAR(SecondsOf(hand.Once("load", {})), 1, 0.04);
    EXPECT_NEAR(SecondsOf(hand.PlayAsync({"load", AnimatorActorAnimType::AllStatesWithExitTime})), 2.05, 0.04);

    hand.Loop("idle");
    hand.Loop("walk-box"); // takes back the trigger before it
    EXPECT_TRUE(IsIn("Hand", "walk-box"));
    // A disabled animator would never reach the end of a state, so the play has to finish at once.
    Get<Animator>("Hand").SetEnabled(false);
    EXPECT_EQ(SecondsOf(hand.Once("load", {})), 0);
}

TEST_F(Actors, ANamedPointComesOnceAVisitEvenWhenTheStateIsLeftEarly) {
    Build();
    auto& hand = Get<AnimatorActor>("Hand");
    Listen(hand.OnEvent);
    hand.Loop("unload");
    Run(0.5);
    EXPECT_EQ(Heard, "");
    Run(2);
    hand.Loop("load");
    Run(0.2);
    EXPECT_EQ(Heard, "Unload");
    // After 0.2 seconds the point in "load" has not been heard; leaving the state must still
    // report it, once.
    hand.Loop("idle");
    Frames.Run();
    EXPECT_EQ(Heard, "UnloadLoad");
}

TEST_F(Actors, AWalkerNeverPassesItsGoal) {
    Build(R"({"name": "Ring", "with": [{"type": "Spline", "_isClosed": true}], "children": [{}, {"at": [0.3, 0, 0]}]},
             {"name": "Runner", "with": [{"type": "SplineWalker", "_spline": "../Ring", "_speed": 5}]})");
    SplineWalker& runner = Get<SplineWalker>("Runner");
    for (const Vec3& goal : {Vec3(0.3f, 0, 0), Vec3()}) {
        const Task<> walk = WalkToPointAsync(runner, goal, {});
        // At speed 5 a frame of 0.3 seconds covers 1.5 units while the goal is 0.3 away, so the
        // step has to be cut at the goal.
        Frames.Run(2, 0.3); // each would take it round twice
        EXPECT_TRUE(walk.HasEnded());
        EXPECT_NEAR(runner.Tm().Position().x, goal.x, 1e-4);
    }
    // On a closed spline the end is also the start, and the walker settles on 0.
    EXPECT_EQ(runner.T, 0);
    EXPECT_FALSE(runner.IsEnabled());
}

TEST_F(Actors, WalksEndAtTheirPlacesOrWhenTheyAreStopped) {
    Build();
    auto& legs = Get<BezierWalkerWithSpeedActor>("Legs");
    EXPECT_NEAR(SecondsOf(legs.PlayAsync({BezierWalkingType::ToPoint, Place("Way/B")})), 2, 0.04);
    EXPECT_EQ(SecondsOf(legs.PlayAsync({BezierWalkingType::ToPoint, Place("Way/A")})), 0); // behind him
    EXPECT_NEAR(SecondsOf(WalkAsync(legs.Walker(), {})), 4, 0.04);
    EXPECT_FALSE(legs.Walker().IsEnabled());

    legs.Walker().Forward = false;
    const Task<> back = legs.PlayAsync({BezierWalkingType::ToNormPos});
    Run(1);
    // Stopping ends the waiting task with Cancelled and leaves the figure where one second of
    // walking back has brought it.
    legs.Stop();
    EXPECT_THROW(SecondsOf(back), Cancelled);
    EXPECT_NEAR(Place("Hand").Position().x, 3, 0.04);
}

TEST_F(Actors, ParticlesPlayForTheirSecondsOrUntilStopped) {
    Build();
    auto& smoke = Get<ParticleSystemActor>("Machine");
    // Without a duration the task ends at once and the smoke goes on; with one, the emission ends
    // together with the task.
    EXPECT_EQ(SecondsOf(smoke.PlayAsync()), 0);
    EXPECT_TRUE(Get<ParticleSystem>("Machine").IsEmitting());
    EXPECT_NEAR(SecondsOf(smoke.PlayAsync(2)), 2, 0.02);
    EXPECT_FALSE(Get<ParticleSystem>("Machine").IsEmitting());
}

} // namespace
