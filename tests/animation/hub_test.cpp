/*
 * Checks how the hub turns the phases of a production cycle into marker components on the
 * building's logic entity. Each test builds the stage, starts phases, runs frames for a measured
 * time and reads the markers as one string. The fixture clears no marker, so they pile up unless a
 * test removes them.
 */
#include "animation/actors/animator_actor.h"
#include "animation/stage.h"
#include "animation/timeline_anim_ecs_component.h"
#include "buildings/model/production_components.h"
#include "ecs/game_contexts.h"

using namespace Client;
using namespace Engine;
using namespace QEcs;

namespace {

class Hub : public Stage {
protected:
    // slots is pasted right behind the component's type, so it must be empty or begin with a
    // comma.
    TimelineAnimEcsComponent& BuildHub(const std::string& slots) {
        // Stays open at its end; the last piece of the Build call closes the brace.
        const std::string handOver =
            R"({"type": "CommonPostCycleAfterUnloadTimeline", )" + Worker + R"(, "_goBox": "../Box",
            "_startPoint": "../Way/A", "_endPoint": "../Way/B", "_lookAtUnloadRef": "../Machine", "_lookAtIdleRef": "../Machine")";
        Build(R"({"name": "Hub", "with": [{"type": "TimelineAnimEcsComponent")" + slots + R"(}]},
            {"name": "Walk", "with": [{"type": "CommonPreCycleBeforeLoadTimeline", )" +
              Worker + R"(, "_startPoint": "../Way/A", "_loadPoint": "../Way/B", "_lookAtLoadRef": "../Machine"}]},
            {"name": "Unload", "with": [)" +
              handOver + "}]}");
        Entity& visual = Contexts.Visual.CreateEntity();
        VisualContext::LinkViewToLogic(Building, visual);
        auto& hub = Get<TimelineAnimEcsComponent>("Hub");
        hub.AddToEntity(visual);
        return hub;
    }
    // The order is fixed and does not tell which marker came first.
    std::string Markers() const {
        return std::string(Building.Has<CResAnimReadyForTransfer>() ? "ready" : "") +
               (Building.Has<CAnimResTransferCompletedTrigger>() ? "gesture" : "") +
               (Building.Has<CAnimCompleteCurState>() ? "end" : "");
    }

    // Must stand before Building, whose initialiser already creates an entity in it.
    EcsContexts Contexts = MakeContexts<CResAnimReadyForTransfer, CAnimResTransferCompletedTrigger,
        CAnimCompleteCurState, CResTransferCompleted>();
    Entity& Building = Contexts.Game.CreateEntity();
};

TEST_F(Hub, TellsTheLogicOfArrivalGestureAndEnd) {
    auto& hub = BuildHub(R"(, "_postCycleBeforeUnLoad": "../Walk", "_postCycleAfterUnLoad": "../Unload")");
    hub.BeginPostCycleBeforeUnload();
    Get<AnimatorActor>("Hand").Loop("unload"); // counts only in its own phase
    Run(2);
    EXPECT_EQ(Markers(), "");
    // Two units at one a second: he is still under way after 2 s and there by 2.3.
    Run(0.3);
    EXPECT_EQ(Markers(), "ready");
    hub.BeginPostCycleAfterUnload();
    Run(0.7);
    EXPECT_EQ(Markers(), "readygesture");

    Building.Add<CResTransferCompleted>(); // as the logic answers
    Building.Remove<CAnimResTransferCompletedTrigger>();
    Get<AnimatorActor>("Hand").Loop("unload"); // moves no second unit
    Run(3);
    EXPECT_EQ(Markers(), "readyend");
}

TEST_F(Hub, AWorkerWhoHasSetOutAheadOfHisPhaseGoesOn) {
    auto& hub = BuildHub(R"(, "_postCycleBeforeUnLoad": "../Walk")");
    hub.BeginProduction(5, 5);
    for (const double ahead : {1.0, 3.0}) { // his way takes two seconds and a bit
        Get<TimelineBase>("Walk").Enter();
        Run(ahead);
        EXPECT_EQ(Markers(), "") << "the cycle is not over";
        hub.BeginPostCycleBeforeUnload();
        // With 1.0 ahead, 1.2 s remain, too few for a way begun anew; with 3.0 ahead no frame
        // runs, so the marker must come from the Begin call itself.
        Run(std::max(0.0, 2.2 - ahead));
        EXPECT_EQ(Markers(), "ready");
        Building.Remove<CResAnimReadyForTransfer>();
        hub.EndPostCycle();
    }
    hub.BeginPostCycleBeforeUnload(); // nobody has sent him
    Run(1.9);
    EXPECT_EQ(Markers(), "");
}

TEST_F(Hub, EmptySlotsReportAtOnce) {
    auto& hub = BuildHub("");
    hub.BeginProduction(5, 5);
    EXPECT_EQ(Markers(), "");
    hub.BeginPrecycleBeforeLoad();
    EXPECT_EQ(Markers(), "ready");
    hub.BeginPrecycleAfterLoad();
    EXPECT_EQ(Markers(), "readygestureend");
}

TEST_F(Hub, APhaseWithoutItsGestureHandsOverAtItsEnd) {
    BuildHub(R"(, "_preCycleAfterLoad": "../Unload")").BeginPrecycleAfterLoad();
    // The Unload gesture passes at 0.6 s but does not count in a loading phase; the end then sets
    // both markers.
    Run(0.9);
    EXPECT_EQ(Markers(), "");
    Run(0.2);
    EXPECT_EQ(Markers(), "gestureend");
}

TEST_F(Hub, ATimelineThatWasLeftDoesNotEndTheNext) {
    auto& hub = BuildHub(R"(, "_postCycleBeforeUnLoad": "../Walk", "_postCycleAfterUnLoad": "../Unload")");
    hub.BeginPostCycleBeforeUnload();
    Run(1);
    hub.BeginPostCycleAfterUnload();
    // Ends before the gesture at 0.6 s, so a marker here would stem from the walk that was left.
    Run(0.3);
    EXPECT_EQ(Markers(), "");

    Building.Destroy();
    Run(4); // and nothing is written to a building that has gone
}

TEST_F(Hub, ABodyThatGoesInTheMiddleOfAPhaseDoesNotEndIt) {
    BuildHub(R"(, "_postCycleAfterUnLoad": "../Unload")").BeginPostCycleAfterUnload();
    Run(0.3);
    // Hub's parent is the whole stage, so the timelines and the hand go with it.
    DestroyNow(Place("Hub").Parent()->Object());
    Run(1);
    EXPECT_EQ(Markers(), "");
}

} // namespace
