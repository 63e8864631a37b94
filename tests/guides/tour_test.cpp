/*
 * Drives guide actions through the game's own GuideRunner and has a look at the screen at three
 * moments: with an info speech, with a character's dialog, and with a tooltip while the input is
 * locked. Tasks that are run to their end, the two focus moves and the slot click, are over before
 * the next action starts. The others are forgotten, so the test goes on without waiting for them.
 * The order matters, since each look shows what the steps before it have put up or taken away.
 */
#include "framework/helpers/ui_extensions.h"
#include "guides/actions/arrow_actions.h"
#include "guides/actions/click_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/actions/input_actions.h"
#include "guides/actions/tooltip_actions.h"
#include "guides/guide_runner.h"
#include "harness/tour.h"

using namespace Client;
using UIExtensions::GetWorldRect;
using enum TutorialObject;
using enum TutorialTooltipCharacter;

namespace {

// The action type is named by the caller and the argument types are deduced; they are taken by
// value, so temporaries may be handed over.
template <class Action, class... Args> Task<> Guide(RealGame& game, Args... args) {
    return game.Get<GuideRunner>().RunAsync(std::make_shared<Action>(args...));
}

TEST_P(Tour, TooltipsAndArrows) {
    const std::string line = "Tutorial/SpringTide"; // two lines, and wide ones
    const DbEntityId shredder("Shredder_01"), sector("Sector_01");
    Game.Start();
    Game.RunUntil(Guide<FocusOnBuildingObjectAction>(Game, shredder, 0.2f, false));
    Guide<ShowTooltipInfoAction>(Game, line).Forget();
    Guide<Show3dArrowAction>(Game, shredder).Forget();
    Guide<ShowArrowAction>(Game, DealsButton, TutorialArrowSide::Top).Forget();
    Look("guide-info", "TutorialInfoView");
    Guide<HideTooltipAction>(Game).Forget();

    Game.RunUntil(Guide<FocusOnBuildingObjectAction>(Game, sector, 0.2f, false));
    Guide<ShowTooltipDialogAction>(Game, Adam, std::vector{line}).Forget();
    Guide<Show3dArrowAction>(Game, sector).Forget();
    Guide<ShowArrowAction>(Game, Quest, TutorialArrowSide::Bottom).Forget();
    Look("guide-dialog", "TutorialTooltipView");
    // The lower edge of the writing has to lie strictly above the upper edge of the sign, so edges
    // that just meet fail as well.
    EXPECT_GT(GetWorldRect(Game.Find<Engine::Label>("TutorialTooltipView/../_text")->Rect()).Min.y,
        GetWorldRect(Game.Find<Engine::Image>("TutorialTooltipView/../More")->Rect()).Max.y)
        << "the sign to go on touches the writing";
    Tap("TutorialTooltipView/../_btNext");

    Guide<HideArrowAction>(Game).Forget();
    Give(GameResourceId::SoftCurrency, 500);
    // Run to its end, so that the click is done before an arrow is asked to point at
    // BuyTrapButton.
    Game.RunUntil(Guide<ExecuteSlotClickAction>(Game, sector));
    Guide<LockInputAction>(Game, true).Forget();
    Guide<EnableButtonAction>(Game, BuyTrapButton).Forget();
    Guide<ShowTooltipAction>(Game, Ostrel, line).Forget();
    Guide<ShowTooltipInfoAction>(Game, "Tutorial/TideIsTurning").Forget();
    Guide<ShowArrowAction>(Game, BuyTrapButton, TutorialArrowSide::Right).Forget();
    Look("guide-tooltip", "TutorialTooltipView");
}

} // namespace
