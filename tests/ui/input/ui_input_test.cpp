/*
 * Drives simulated fingers over small layouts and checks how the press and click questions change
 * from frame to frame, how a finger is matched by its id to what lies under it, and which handlers
 * a redirect calls. Each test loads its objects first. The first two then mix input through Hand
 * with Frames.Run, because the answers hold for the current frame.
 */
#include "ui/controls_fixture.h"
#include "ui/dormant/pointer_over_ui.h"
#include "ui/input/ui_input_extensions.h"
#include "ui/input/ui_raycast_redirect.h"

using namespace Engine;
using namespace UiInputExtensions;

namespace {

using UiInputTest = ControlsTest;

TEST_F(UiInputTest, QuestionsGoByTheFingersPhase) {
    Load("");
    const auto answers = [] {
        return std::tuple(IsMouseDownOrTouchBegan(), IsUserAnytherePressed(), IsAnyClickPresent());
    };
    Hand.Press(Vec2(10, 10));
    EXPECT_EQ(answers(), std::tuple(true, true, false));
    // A press is new for one frame; a finger that then rests makes all three answers false until
    // it moves.
    Frames.Run();
    EXPECT_EQ(answers(), std::tuple(false, false, false));
    Hand.Touch.Move(0, {90, 90});
    Frames.Run();
    EXPECT_EQ(answers(), std::tuple(false, true, false));
    Hand.Lift();
    EXPECT_EQ(answers(), std::tuple(false, false, true));
}

TEST_F(UiInputTest, AFingerIsFoundByItsId) {
    using enum PointerOverUIResult;
    Load(R"({"name": "Marked", "with": [{"type": "Image"}, {"type": "UIClickFilter"}]},
        {"name": "Other", "rect": {"pos": [0, 400]}, "with": [{"type": "Image"}]})");
    Hand.Touch.Press(2, {10, 10});
    Hand.Touch.Press(7, TouchTarget("Marked").Point());
    Hand.Touch.Press(1, TouchTarget("Other").Point());
    Frames.Run();
    // Finger 1 is on an Image without a UIClickFilter, so the filtered question answers
    // OnFilteredUI; id 9 was never pressed and passes.
    for (const auto& [id, all, filtered] :
        {std::tuple(2, PassUI, PassUI), {7, OnUI, OnUI}, {1, OnUI, OnFilteredUI}, {9, PassUI, PassUI}}) {
        EXPECT_EQ(IsPointerOverUIGameObject(false, id), all) << id;
        EXPECT_EQ(IsPointerOverUIGameObject(true, id), filtered) << id;
        EXPECT_EQ(IsPointerOverUIObject(true, id), filtered) << id;
    }
    EXPECT_EQ(IsPointerOverUIObject(true), OnUI);
    Frames.Run();
    EXPECT_EQ(IsPointerOverUIObject(true), PassUI); // none of them is new
}

TEST_F(UiInputTest, ARedirectPassesOnWhatItHasHandlersFor) {
    Load(R"({"name": "Hole", "with": [{"type": "EmptyGraphic"}, {"type": "UIRaycastRedirect"}]})");
    const auto redirect = Find<UIRaycastRedirect>("Hole");
    std::string heard;
    redirect->PointerDown = [&](const Finger&) { heard += "down "; };
    redirect->PointerClick = [&](const Finger&) {
        redirect->PointerClick = nullptr;
        heard += "click ";
    };
    Hand.Tap("Hole");
    Hand.Tap("Hole");
    // The second tap finds no click handler any more.
    EXPECT_EQ(heard, "down click down ");
}

} // namespace
