/*
 * Drives single timelines through entry, exit and failure, and compares what they report with one
 * string of triggers and ends. In Heard, "Load!" means that the load gesture fired and the end
 * came once, without an unload.
 */
#include "animation/stage.h"

using namespace Client;
using namespace Engine;

namespace {

class Timelines : public Stage {
protected:
    const std::string TakeAUnit = R"({"type": "CommonPreCycleAfterLoadTimeline", )" + Worker + R"(, "_goBox": "../Box",
        "_lookAtLoadRef": "../Machine", "_unloadPoint": "../Way/B", "_lookAtUnloadRef": "../Machine", "_lookAtRef": "../Way/A"})";
};

TEST_F(Timelines, OneThatIsCutShortTakesNoFurtherStepAndReportsOnce) {
    TimelineBase& timeline = BuildTimeline(TakeAUnit);
    timeline.Enter();
    // One second of loading and two of walking to B make three, so 3.1 falls just behind the way.
    Run(3.1); // he is turning to the machine
    timeline.Exit();
    Run(3);
    EXPECT_EQ(Heard, "Load!");
    EXPECT_TRUE(IsIn("Hand", "walk-box"));
}

TEST_F(Timelines, TheEndOfAnEarlierEntryDoesNotPassForThatOfTheNext) {
    TimelineBase& timeline = BuildTimeline(TakeAUnit);
    timeline.Enter();
    timeline.Exit();
    timeline.Enter();
    // Long enough for both gestures and the way, about four seconds; an end left from the first
    // entry would add a second "!".
    Run(5);
    EXPECT_EQ(Heard, "LoadUnload!");
    EXPECT_FALSE(Place("Box").Object().IsActive());
}

TEST_F(Timelines, OneThatFailsSaysSoAndReportsItsEnd) {
    TimelineBase& timeline = BuildTimeline(TakeAUnit);
    timeline.Enter();
    DestroyNow(Place("Machine").Object());
    Run(5);
    EXPECT_EQ(Heard, "Load!");
    // Taking the lines out also keeps the check in Stage's destructor from failing.
    EXPECT_THAT(std::exchange(Errors.Lines, {}), testing::ElementsAre(testing::HasSubstr("/Stage/Timeline")));
}

TEST_F(Timelines, OneWhoseEntryFailsStillReportsItsEnd) {
    TimelineBase& timeline = BuildTimeline(TakeAUnit);
    DestroyNow(Place("Machine").Object()); // what he faces at once
    timeline.Enter();
    Run(5);
    EXPECT_EQ(Heard, "Load!");
    EXPECT_THAT(std::exchange(Errors.Lines, {}), testing::Contains(testing::HasSubstr("/Stage/Timeline")));
}

TEST_F(Timelines, AStateOfItsOwnReportsWhenItIsLeft) {
    TimelineBase& timeline =
        BuildTimeline(R"({"type": "BasicAnimatorTimeline", "_gatherAnimActor": "../Hand", "_animationName": "walk"})");
    timeline.Enter();
    Run(3);
    EXPECT_TRUE(Heard.empty() && IsIn("Hand", "walk"));
    timeline.Exit();
    // No frame runs after Exit, so the end must be reported within that call.
    EXPECT_EQ(Heard, "!");
}

} // namespace
