/*
 * Checks the lines that guide characters speak: how long each stays, what taps do to them, and how
 * they get along with locks, arrows and a change of mission. A dialog is begun with two lines and
 * stays pending until it is tapped through, replaced or cut off, so tests hold its task and look
 * at the screen meanwhile. Plain tooltips return at once and leave their text standing.
 */
#include "engine/canvas/graphics/image.h"
#include "framework/helpers/ui_extensions.h"
#include "game/missions/mission_change_controller.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/tooltip_actions.h"
#include "guides/guided_game.h"
#include "guides/pointing/tutorial_arrow_3d.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"
#include "scene/camera/camera_move.h"

using namespace Client;
using enum TutorialTooltipCharacter;

namespace {

// Keys of texts, which appear on the screen as "Quests" and "Managers".
const std::string FirstTerm = "Window/MainWindow/Quests", SecondTerm = "Window/MainWindow/Managers";

class Tooltips : public GuidedGame {
protected:
    using GuidedGame::GuidedGame;

    Task<> BeginDialog() { return Begin<ShowTooltipDialogAction>(Adam, std::vector{FirstTerm, SecondTerm}); }
    std::string Line() { return Game.Text("TutorialTooltipView/../_text"); }
};

class TooltipsOnEachMachine : public Tooltips, public testing::WithParamInterface<int> {
protected:
    TooltipsOnEachMachine() : Tooltips({.FramesPerSecond = GetParam()}) {}
};

// With somebody who taps without a pause. The lines take the whole screen, but no tap that was meant for the island, or
// for the line before.
TEST_P(TooltipsOnEachMachine, LinesAreTappedThroughAlsoUnderALockAndEachStaysForHalfASecond) {
    // The dialog has to take taps in spite of this lock and leave it in force when it ends.
    Do<LockInputAction>(true);
    const Task<> dialog = BeginDialog();
    Game.RunUntil([&] { return Game.IsShown("TutorialTooltipView"); }, 1);
    for (const char* line : {"Quests", "Managers"}) {
        const double begin = Clock::Real();
        const auto isThere = [&] { return Screens().IsInStack<TutorialTooltipScreen>() && Line() == line; };
        EXPECT_TRUE(isThere()) << line;
        // Taps without a break until the line gives way. The limit of 3 seconds keeps a line that
        // never does from hanging the test.
        while (isThere() && Clock::Real() < begin + 3) {
            Game.Tap(TouchTarget("Sector_01").Point());
            Game.Back(); // does nothing
        }
        EXPECT_GE(Clock::Real() - begin, 0.5) << line;
        // Allows 0.6 seconds and eight frames, which is 1.4 seconds at 10 frames per second and
        // about 0.66 at 144.
        EXPECT_LT(Clock::Real() - begin, 0.6 + 8. / GetParam()) << line;
    }
    Game.RunUntil(dialog, 0.5);
    EXPECT_FALSE(Game.IsShown("TutorialTooltipView"));
    EXPECT_TRUE(IsLocked());
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, TooltipsOnEachMachine, testing::Values(10, 17, 23, 60, 144));

TEST_F(Tooltips, AnOpenOneTakesNewLinesAndKeepsItsSpeaker) {
    const auto head = [&] { return Game.Find<Engine::Image>("TutorialTooltipView/../_imgCharacter")->Sprite(); };
    Do<ShowTooltipAction>(Ostrel, SecondTerm);
    const auto first = head();
    Game.Run(0.3);
    EXPECT_TRUE(Game.CanTouch("MainView/../Map/Button"));

    Do<LockInputAction>(true);
    const Task<> dialog = BeginDialog();
    Game.Run(0.1);
    EXPECT_EQ(Line(), "Quests");
    // While a dialog waits for taps the lock is lifted; it is back once a plain tooltip has taken
    // over.
    EXPECT_FALSE(IsLocked());

    Do<ShowTooltipAction>(Warehouse, SecondTerm);
    Game.Run(0.1);
    EXPECT_EQ(Line(), "Managers");
    // Another character was asked for, but the tooltip was already open, so the sprite stays that
    // of the first speaker.
    EXPECT_TRUE(IsLocked() && head() == first);

    Do<ShowTooltipInfoAction>(FirstTerm);
    Do<ShowTooltipInfoAction>(SecondTerm);
    EXPECT_EQ(Game.Text("_infoText"), "Managers");
    Do<HideTooltipAction>();
    // Hiding what is already hidden has to be harmless.
    Do<HideTooltipAction>();
    // The dialog lost its lines to the later tooltip, and its task must not be left waiting.
    Game.RunUntil(dialog, 0.1);
    EXPECT_EQ(Screens().Stack().size(), 1u);
}

TEST_F(Tooltips, SpeechGivesWayToTheArrowOverTheIsland) {
    const auto bubble = [] {
        const Engine::SceneObject& it = ByName::One("TutorialTooltipView/../Bubble");
        return UIExtensions::GetOverlayRectByWorld(Engine::RectTransform::Of(it), UIExtensions::CameraOf(it));
    };
    Do<ShowTooltipAction>(Adam, FirstTerm);
    Game.Run(0.5);
    const UIExtensions::Rect usual = bubble();
    const Vec3 shredder = ByName::One("Shredder_01/../_clickHandlerInfo").Tm().Position();
    Game.Get<CameraMove>().SetTarget(shredder - Vec3(6, 0, 6)); // which is behind the speech then
    Game.Run(0.5);
    Do<Show3dArrowAction>(Id("Shredder_01"));
    Game.Run(0.1);

    const Engine::SceneObject& arrow = ByName::One("TutorialArrow3D");
    const auto seenAt = [&](float height) {
        return UIExtensions::CameraOf(arrow).WorldToScreen(arrow.Tm().Position() + Vec3(0, height, 0)).y;
    };
    // y grows upwards and the arrow reaches from its tip to Height. These two checks prove that it
    // would overlap the usual place of the speech; the third, that the speech now begins above it.
    EXPECT_LT(seenAt(0), usual.Max.y);
    EXPECT_GT(seenAt(TutorialArrow3D::Height), usual.Min.y);
    EXPECT_LT(seenAt(TutorialArrow3D::Height), bubble().Min.y);
}

TEST_F(Tooltips, OneThatWaitsForATapEndsWithItsMission) {
    const Task<> dialog = BeginDialog();
    Game.Run(0.3);
    Game.RunUntil(Game.Get<MissionChangeController>().RestartGameAsync());
    EXPECT_TRUE(dialog.HasEnded());
    // A new lock has to hold: the dialog that ended with its mission must not lift it.
    Do<LockInputAction>(true);
    EXPECT_TRUE(IsLocked());
}

} // namespace
