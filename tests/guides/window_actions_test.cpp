/*
 * Tests guide actions that work on whole windows: scrolling the shop and the map, pressing a
 * button, and forcing the daily gift to show. Do is used where the test needs an action's result
 * at once, while Begin hands back the task so that the test can act, restart or quit while it is
 * pending. Several tests check that such a task ends with the game around it instead of hanging.
 */
#include "bonuses/daily/daily_bonus_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "guides/actions/press_actions.h"
#include "guides/actions/state_actions.h"
#include "guides/guided_game.h"
#include "guides/pointing/guide_anchors.h"
#include "screens/map/map_screen.h"
#include "shop/bank/bank_screen.h"

using namespace Client;
using enum TutorialObject;

namespace {

class WindowActions : public GuidedGame {
protected:
    // The number picks one of several objects that share an anchor. The result is dereferenced
    // unchecked, so the anchor has to be there already.
    const Engine::SceneObject& Anchor(TutorialObject anchor, std::optional<int> number = {}) {
        return Game.Get<GuideAnchors>().FindObject(anchor, number)->Object();
    }
};

TEST_F(WindowActions, TheShopScrollsToItsFreeThings) {
    // A type_info cannot be copied, so it travels in a reference wrapper.
    Do<ShowViewAction>(std::cref(typeid(BankScreen)), ScreenArgs(std::make_shared<BankScreenArgs>()));
    Do<ScrollBankViewAction>(BankScreen::Hard);
    Game.Run(1);
    EXPECT_TRUE(Game.CanTouch(Anchor(TakeShopHardButton)));

    Do<ScrollBankViewAction>(BankScreen::Chests);
    // Begun rather than done, as the task is waited for only after the test's own tap below.
    const Task<> press = Begin<PressButtonAction>(TakeShopChestButton, TutorialArrowSide::Top);
    Game.Run(1);
    Game.Tap(TouchTarget(Anchor(TakeShopChestButton)).Point());
    Game.RunUntil(press, 1);
    Game.RunUntil([&] { return Game.IsShown("InterludeView"); }, 3); // the chest costs a video
}

TEST_F(WindowActions, TheMapScrollsToAnIsland) {
    Game.Tap("MainView/../Map/Button");
    Game.Run(1);
    const auto height = [&] { return Anchor(TutorialObject::MapBuildingView, 1).Tm().Position().y; };
    const float before = height();
    Do<ScrollMapViewAction>(2);
    // Scrolling to island 2 moves the building of island 1 down.
    EXPECT_LT(height(), before);
    Do<ScrollMapViewAction>(99);
    // An index without a view ends the action with exactly this one error, and the test takes it.
    EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre("Cannot find active view for index=99"));

    const Task<> scroll = Begin<ScrollMapViewAction>(0);
    // The restart comes while the scroll is pending; its task must then end within a second.
    Game.RunUntil(Game.Get<MissionChangeController>().RestartGameAsync());
    Game.RunUntil([&] { return scroll.HasEnded(); }, 1);
}

TEST_F(WindowActions, QuittingEndsTheScrollingOfTheMap) {
    Game.Tap("MainView/../Map/Button");
    Game.Run(1);
    Begin<ScrollMapViewAction>(2).Forget();
    Game.Quit();
    EXPECT_THAT(Game.Frames().Loop.EndFlows(), testing::IsEmpty());
}

TEST_F(WindowActions, TheDailyGiftComesThoughItIsHidden) {
    Do<ChangeUIVisibilityAction>(UIVisibilityType::DailyBonus, false);
    Game.Pass(std::chrono::hours(48));
    const Task<> gift = Begin<ForceShowDailyBonusAction>();
    Game.Run(1);
    // The gift's task lasts as long as its screen is up, and here it is the restart that ends
    // both.
    EXPECT_TRUE(Screens().IsOnTop<DailyBonusScreen>() && !gift.HasEnded());
    Game.RunUntil(Game.Get<MissionChangeController>().RestartGameAsync());
    EXPECT_TRUE(gift.HasEnded());
}

} // namespace
