/*
 * Plays machine timelines on a small stage described in JSON and checks what is visible at chosen
 * moments. Each timeline test builds its timeline together with the objects it moves, enters it,
 * often with a total length and the seconds left, runs frames and exits. Many checks follow Enter
 * or Exit without a frame between, because the picture has to be right at once. The last test
 * builds scenery that runs without a timeline.
 */
#include "animation/stage.h"
#include "engine/drawing/renderers/particle_system.h"

using namespace Client;
using namespace Engine;

namespace {

class DormantMachines : public Stage {
protected:
    bool Smokes() { return Get<ParticleSystem>("Machine").IsEmitting(); }
    // Looks at the red channel alone, which is enough to tell the tests' #FF0000 from #0000FF; any
    // other colour would also be called one of the two.
    std::string Paint() { return Get<Renderer>("Machine").OwnMaterial().ColorOf("_Color").R > 0.5f ? "red" : "blue"; }
    float X(std::string_view path) { return Place(path).Position().x; }

    // A run of JSON fields without braces: the caller writes the type before it, adds fields after
    // it and closes the object.
    const std::string CarryOut = Worker + R"(, "_goBox": "../Box", "_startPoint": "../Way/A", "_loadPoint": "../Way/B",
        "_endPoint": "../Way/C", "_lookAtUnloadRef": "../Machine", "_moveDuration": 0.5, "_rotateDuration": 0.5)";
    // "Slide" moves by 1 along x in 0.4 seconds. "Still" has no tweens and fills the actor fields
    // whose movement a test does not need.
    const std::string Slide = R"({"name": "Slide", "with": [{"type": "TweenPreset", "_to": [1, 0, 0], "_seconds": 0.4},
        {"type": "TweenPresetActor", "_tweens": ["."]}]}, {"name": "Still", "with": [{"type": "TweenPresetActor"}]})";
    // One object carries both actors, so a test can read its height and its scale in the same
    // place.
    const std::string Level = R"({"name": "Level", "with": [{"type": "TransformPositionActor", "_transform": "."},
        {"type": "TransformScaleActor", "_transform": "."}]})";
};

TEST_F(DormantMachines, ACycleThatIsJoinedLateShowsItsStage) {
    TimelineBase& cycle = BuildTimeline(R"(
        {"type": "CommonCycle", "_vfxActor": "../Machine", "_buildingActor": "../Machine", "_workTrigger": "work"},
        {"type": "CubeFill", "_positionActor": "../Level", "_startPoint": "../Way/A", "_endPoint": "../Top"},
        {"type": "CubeScaler", "_scaleActor": "../Level"},
        {"type": "MeltingPainter", "_renderers": ["../Machine"], "_colors": ["#FF0000", "#0000FF"], "_paintDelay": 3})",
        Level);
    cycle.Enter(0, 0);
    EXPECT_FALSE(Smokes());

    // Joins a cycle of 10 seconds with 4 left: 6 have passed, so the level stands at 6 of 10 and
    // the scale at 0.6 before a frame has run.
    cycle.Enter(10, 4);
    EXPECT_NEAR(Place("Level").Position().y, 6, 0.001);
    EXPECT_NEAR(Place("Level").LocalScale().y, 0.6, 0.001);
    EXPECT_TRUE(Smokes() && IsIn("Machine", "work"));
    EXPECT_EQ(Paint(), "red");
    Run(2);
    // Two seconds more brought the scale to 0.8; after Exit it must stay there while time goes on.
    cycle.Exit();
    Run(2);
    EXPECT_NEAR(Place("Level").LocalScale().y, 0.8, 0.01);
    EXPECT_FALSE(Smokes());

    cycle.Enter(2, 2);
    EXPECT_EQ(Paint(), "blue");
    Run(2);
    EXPECT_EQ(Place("Level").Position().y, 10);
    EXPECT_EQ(Heard, "");
}

TEST_F(DormantMachines, WhatGrowsIsHiddenOnlyWhenItHasGrown) {
    TimelineBase& cycle = BuildTimeline(R"({"type": "CommonCycle", "_vfxActor": "../Machine", "_actors": ["../Grower"]},
        {"type": "BottleScaler", "_scaleActor": "../Grower", "_bottles": "../Box"})",
        R"({"name": "Grower", "with": [{"type": "TransformScaleActor", "_transform": "../Box"}]})");
    // One second leaves the cycle of 2 unfinished, and the box stays visible; 2.1 seconds go past
    // its end, and it is hidden.
    for (const double seconds : {1.0, 2.1}) {
        cycle.Enter(2, 2);
        Run(seconds);
        cycle.Exit();
        Frames.Run();
        EXPECT_EQ(Place("Box").Object().IsActive(), seconds < 2);
    }
}

TEST_F(DormantMachines, MachinesWithCyclesOfTheirOwnWorkAndComeToRest) {
    // Each text completes the "type" that is left open at the end of the JSON below, which is why
    // that field comes last there. The second one brings a field of its own along.
    for (const std::string own :
        {R"("PreformsCycleTimeline")", R"("BottlesCycleTimeline", "_farmBottleTransform": "../Top")"}) {
        TimelineBase& cycle =
            BuildTimeline(R"({"_animatorActor": "../Machine", "_vfxActor": "../Machine", "type": )" + own + "}");
        // Flattened anew for each machine. Only the one with bottles raises the height to 1, and
        // the width of 2 must survive in both.
        Place("Top").SetLocalScale({2, 0, 2});
        cycle.Enter(10, 6);
        Run(6);
        EXPECT_TRUE(Smokes() && IsIn("Machine", "work"));
        EXPECT_EQ(Place("Top").LocalScale(), Vec3(2, own.starts_with("\"Bottles") ? 1 : 0, 2));
        cycle.Exit();
        EXPECT_TRUE(!Smokes() && IsIn("Machine", "idle"));
    }
}

TEST_F(DormantMachines, AMeltTakesAColourAStrokeAndNeverHoldsTheFrame) {
    TimelineBase& cycle = BuildTimeline(R"({"type": "MeltingPointCycleTimeline", "_animatorActor": "../Machine",
        "_vfxActor": "../Machine", "_positionActor": "../Level", "_startPoint": "../Way/A", "_endPoint": "../Top",
        "_renderers": ["../Machine"], "_colors": ["#FF0000", "#0000FF"]})",
        Level);
    cycle.Enter(10, 5);
    EXPECT_EQ(Place("Level").Position().y, 5);
    Run(3);
    EXPECT_EQ(Paint(), "blue");
    cycle.Exit();

    // Without a running animator there is no stroke to wait for. Enter must still return, and the
    // colours move on with the frames: red at first, blue after one.
    Get<Animator>("Machine").SetEnabled(false);
    cycle.Enter(10, 5);
    EXPECT_EQ(Paint(), "red");
    Frames.Run();
    EXPECT_EQ(Paint(), "blue");
}

TEST_F(DormantMachines, AProductComesThroughADoorAndIsCarriedOff) {
    TimelineBase& timeline = BuildTimeline(R"({"type": "PreformsPostCycleBeforeUnload", )" + CarryOut + R"(,
        "_doorActor": "../Machine", "_doorOpenTrigger": "open", "_doorCloseTrigger": "close",
        "_moveActor": "../Slide", "_rotateActor": "../Still"})",
        Slide);
    timeline.Enter();
    // No frame has run yet: the box and the open door belong to the entry itself.
    EXPECT_TRUE(Place("Box").Object().IsActive() && IsIn("Machine", "open"));
    Run(2);
    EXPECT_TRUE(IsIn("Machine", "close"));
    EXPECT_EQ(X("Slide"), 1);
    EXPECT_EQ(X("Box"), 0); // it does not follow him yet
    Run(5);
    EXPECT_EQ(Heard, "Load!");
    EXPECT_EQ(X("Box"), 4);
    EXPECT_TRUE(IsIn("Hand", "idle-box"));
    timeline.Exit();
    // Exit takes the slide back to its start, so the next entry finds it where this one did.
    EXPECT_EQ(X("Slide"), 0);
}

TEST_F(DormantMachines, WhatHasGrownBecomesTheBoxAndIsFlatAgain) {
    TimelineBase& timeline = BuildTimeline(R"({"type": "BottlesPostCycleBeforeUnload", )" + CarryOut + R"(,
        "_farmBottlesMoveActor": "../Slide", "_farmBottlesRotateActor": "../Still", "_resultBottlesMoveActor": "../Still",
        "_resultBottlesRotateActor": "../Still", "_farmBottleRoot": "../Top", "_farmBottleTransform": "../Top",
        "_farmBottleStartPosition": "../Way/B"})",
        Slide);
    // What has grown comes first in the pair, the box second.
    const auto shown = [&] { return std::pair(Place("Top").Object().IsActive(), Place("Box").Object().IsActive()); };
    timeline.Enter();
    EXPECT_EQ(shown(), std::pair(true, false));
    Run(1);
    // The two change places within the first second, so the box takes over from what has grown.
    EXPECT_EQ(shown(), std::pair(false, true));
    Run(5.5);
    EXPECT_EQ(Heard, "Load!");
    // Once the box is delivered, the grown part is back for the next cycle: visible, with height
    // 0, and at x 2, its start position.
    EXPECT_EQ(shown(), std::pair(true, true));
    EXPECT_EQ(Place("Top").LocalScale(), Vec3(1, 0, 1));
    EXPECT_EQ(X("Top"), 2);
}

TEST_F(DormantMachines, SceneryKeepsItselfInPlaceAndBusy) {
    Build(
        R"({"name": "Mast", "turn": [0, 70, 0], "children": [{"name": "Vane", "with": [{"type": "ConstantRotation", "_rot": [0, 10, 0]}]}]},
        {"name": "Lamp", "at": [0, 5, 3], "with": [{"type": "LookAtAroundY", "_lookAt": "../Machine", "_offset": [0, 5, 0]}]},
        {"name": "Bead", "with": [{"type": "SlpineTimelineAgent", "_spline": "../Way", "m_normalizedT": 0.25, "_highQuality": true}]},
        {"with": [{"type": "RandomAnimView", "_animatorActor": "../Hand", "_idleAnimName": "idle", "_idleTimeSec": 2,
                   "_notIdleAnimNames": ["shrug"]}]})");
    // The mast's turn of 70 degrees must not show in the vane's angle.
    EXPECT_NEAR(Place("Mast/Vane").Angles().y, 10, 0.01);
    // 90 degrees towards the machine and the 5 of _offset. The lamp hangs high but turns about the
    // vertical axis alone, so its forward direction stays level.
    EXPECT_NEAR(Place("Lamp").Angles().y, 95, 0.01);
    EXPECT_NEAR(Place("Lamp").Forward().y, 0, 0.001);
    EXPECT_NEAR(Place("Bead").Position().x, 1, 0.01);
    // Moves the looks to half seconds, away from the changes. Idle lasts 2 seconds and the shrug
    // 1, so at 1.5, 2.5, 3.5, 4.5 and 5.5 seconds the states are idle, shrug, idle, idle and
    // shrug.
    Run(0.5);
    for (const char* state : {"idle", "shrug", "idle", "idle", "shrug"}) {
        Run(1);
        EXPECT_TRUE(IsIn("Hand", state)) << state;
    }
}

} // namespace
