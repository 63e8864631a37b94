#include "engine/canvas/graphics/image.h"
#include "game/missions/mission_change_controller.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/tooltip_actions.h"
#include "guides/guided_game.h"

using namespace Client;
using enum TutorialTooltipCharacter;

namespace {

const std::string FirstTerm = "Window/MainWindow/Quests", SecondTerm = "Window/MainWindow/Managers";

class Tooltips : public GuidedGame {
protected:
    Task<> BeginDialog() { return Begin<ShowTooltipDialogAction>(Adam, std::vector{FirstTerm, SecondTerm}); }
    std::string Line() { return Game.Text("TutorialTooltipView/../_text"); }
    void TapOn() {
        Game.Run(0.2);
        Game.Tap("TutorialTooltipView/_btNext");
    }
};

TEST_F(Tooltips, LinesAreTappedThroughAlsoUnderALock) {
    Do<LockInputAction>(true);
    const Task<> dialog = BeginDialog();
    TapOn();
    EXPECT_EQ(Line(), "Managers");
    Game.Tap("TutorialTooltipView/_btNext"); // too soon
    Game.Back();
    EXPECT_FALSE(dialog.HasEnded());
    TapOn();
    Game.RunUntil(dialog, 0.1);
    EXPECT_FALSE(Game.IsShown("TutorialTooltipView"));
    EXPECT_TRUE(IsLocked());
}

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
    EXPECT_FALSE(IsLocked());

    Do<ShowTooltipAction>(Warehouse, SecondTerm);
    Game.Run(0.1);
    EXPECT_EQ(Line(), "Managers");
    EXPECT_TRUE(IsLocked() && head() == first);

    Do<ShowTooltipInfoAction>(FirstTerm);
    Do<ShowTooltipInfoAction>(SecondTerm);
    EXPECT_EQ(Game.Text("_infoText"), "Managers");
    Do<HideTooltipAction>();
    Do<HideTooltipAction>();
    Game.RunUntil(dialog, 0.1);
    EXPECT_EQ(Screens().Stack().size(), 1u);
}

TEST_F(Tooltips, OneThatWaitsForATapEndsWithItsMission) {
    const Task<> dialog = BeginDialog();
    Game.Run(0.3);
    Game.RunUntil(Game.Get<MissionChangeController>().RestartGameAsync());
    EXPECT_TRUE(dialog.HasEnded());
    Do<LockInputAction>(true);
    EXPECT_TRUE(IsLocked());
}

} // namespace
