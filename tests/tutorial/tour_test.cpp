/*
 * Checks in a running game that the tutorial's writing fits its windows. One test opens a dialog,
 * pictures it and compares where text and sign lie; the other opens two tooltip screens first,
 * since their labels are looked up by name. Both then put the texts of the configured dialogs or
 * steps, one after another, into a live label and measure its height.
 */
#include "data/definitions/db_context.h"
#include "engine/text/texts.h"
#include "framework/helpers/ui_extensions.h"
#include "game/world/core_model.h"
#include "guides/actions/tooltip_actions.h"
#include "guides/tooltips/tutorial_tooltip_info_screen.h"
#include "guides/tooltips/tutorial_tooltip_screen.h"
#include "harness/tour.h"
#include "tutorial/chapters/tutorial_steps_config.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"

using namespace Client;
using UIExtensions::GetWorldRect;

namespace {

// The limit comes from the label itself: its height with two short lines is measured first, then
// its height with the real text. A text that wraps into a third line is thus caught even without a
// line break in it. The label keeps the last text.
void ExpectTwoLinesAtMost(Engine::Label& label, const std::string& term) {
    label.SetText("One\nTwo");
    const float twoLines = label.Size().y;
    label.SetText(Engine::Texts::Get(term));
    EXPECT_LE(label.Size().y, twoLines) << label.Text();
}

} // namespace

TEST_P(Tour, TutorialDialog) {
    Game.Start();
    Game.Get<ScreenManager>().ShowAsync<TutorialDialogScreen>({.DialogId = DbEntityId("new_island")}).Forget();
    Game.RunUntil([&] { return Game.IsShown("_pNextPostEnabled"); });
    Tap("TutorialDialogView/_btNext");
    Game.Run(1);
    Look("tutorial-dialog", "TutorialDialogView");
    // The text's lower edge must lie above the sign's upper edge; edges that merely touch fail
    // too.
    EXPECT_GT(GetWorldRect(Game.Find<Engine::Label>("TutorialDialogView/../_text")->Rect()).Min.y,
        GetWorldRect(Game.Find<Engine::Image>("_pNextPostEnabled")->Rect()).Max.y)
        << "the sign to go on touches the writing";

    // This comes after the picture and the comparison of edges, as it overwrites the label that
    // they look at.
    for (const DialogDefinition* dialog : Game.Get<IDbContext>().All<DialogDefinition>())
        for (const DialogEntryDefinition& entry : dialog->Items)
            ExpectTwoLinesAtMost(*Game.Find<Engine::Label>("TutorialDialogView/../_text"), entry.TextTerm);
}

TEST_P(Tour, TutorialLinesAreShort) {
    Game.Start();
    Game.RunUntil(Game.Get<ScreenManager>().ShowAsync<TutorialTooltipScreen>({{"Tutorial/Sea"}, false, {}}));
    Game.RunUntil(Game.Get<ScreenManager>().ShowAsync<TutorialTooltipInfoScreen>({"Tutorial/Sea"}));
    Game.Run(0.1);
    const auto config = Engine::Assets::Get<TutorialStepsConfig>(TutorialStepsConfig::AssetName);
    for (const StepNode* step : config->GetTutorialStepsDefinition(*Game.Get<CoreModel>().CurrentSkinDef()).Steps()) {
        for (const GuideAction& action : step->Actions) {
            const auto speech = Game.Find<Engine::Label>("TutorialTooltipView/../_text");
            // The kind of action decides the label: info texts go to the info screen's, single
            // lines and dialogs to the speech label.
            if (const auto* info = dynamic_cast<const ShowTooltipInfoAction*>(action.get()))
                ExpectTwoLinesAtMost(*Game.Find<Engine::Label>("_infoText"), info->Term());
            if (const auto* line = dynamic_cast<const ShowTooltipAction*>(action.get()))
                ExpectTwoLinesAtMost(*speech, line->Term());
            if (const auto* lines = dynamic_cast<const ShowTooltipDialogAction*>(action.get()))
                for (const std::string& term : lines->Terms()) ExpectTwoLinesAtMost(*speech, term);
        }
    }
}
