/*
 * Leads the game through the main screen and the settings once for each parameter of Tour, and
 * looks for faults in what is on view. Look is the stop made at a view; besides the view itself it
 * minds logged errors and missing translations, as the end of the settings tour proves. The steps
 * build on one another, so money, links and obstacles are put in place before the stop that needs
 * them. The last test turns to the checker itself and gives ViewFaults a layout full of known
 * mistakes, so that an empty result in the tours means something.
 */
#include "base/files/files.h"
#include "engine/scene/template.h"
#include "framework/core_config.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/localization_helper.h"
#include "game/world/game_tags.h"
#include "harness/checks/view_faults.h"
#include "harness/tour.h"
#include "hud/main/main_view.h"
#include "hud/money/currency_panel_widget.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

namespace {

TEST_P(Tour, MainScreen) {
    Game.Start();
    TapOnIsland("Shredder_01/../_buyButton");
    Give(GameResourceId::SoftCurrency, 8450);
    Give(GameResourceId::HardCurrency, 45);
    Give(GameResourceId::UpgradeCurrency, 1280);
    Give(GameResourceId::ActivityCurrency, 450);
    LookFromAfar();
    // Time for the panel to count up to the amounts just given, so that the view is at rest when
    // it is looked at.
    Game.Run(1.5);
    Look("main", "MainView");
    EXPECT_THAT(ViewFaults(ByName::One("MoneyPanelView")), ElementsAre());

    // The island is the picture.
    const float height = static_cast<float>(GetParam().Height);
    // Each visible graphic must lie wholly within the lowest or the highest eighth of the screen.
    // With a height of 1920 that means ending below 240 or beginning above 1680; the quest panel
    // may reach to 364.8 or down to 1555.2.
    for (const Ref<Graphic>& graphic : ByName::One("_mainLayer").FindBelow<Graphic>(Hidden::Skip)) {
        const Camera& camera = UIExtensions::CameraOf(graphic->Object());
        const auto corners = graphic->Rect().WorldCorners();
        // Two opposite corners are enough, and minmax sorts them whichever is higher. The braces
        // matter: given a list, minmax returns values, while the form with two arguments would
        // return references to temporaries that are gone by the next line.
        const auto [low, high] = std::minmax({camera.WorldToScreen(corners[0]).y, camera.WorldToScreen(corners[2]).y});
        const bool isInAnEighth = high < 0.125f * height || low > 0.875f * height;
        const bool isQuestPanel = graphic->Object().FullPath().find("/QuestPanelView/") != std::string::npos &&
                                  (high < 0.19f * height || low > 0.81f * height);
        EXPECT_TRUE(isInAnEighth || isQuestPanel) << graphic->Object().FullPath();
    }

    // There is room for all buttons, with all that they can show.
    const Ref<MainView> view = Game.Find<MainView>("MainView");
    for (const BottomButtonType type : Enums::Values<BottomButtonType>()) {
        view->SetButtonVisible(type, true);
        view->BottomButton(type).SetBadgeActive(type == BottomButtonType::Managers);
    }
    Give(GameResourceId::SoftCurrency, 999'000'000);
    view->SetMission(3, "Mission/3/Title"); // the longest name
    Game.Run(0.1);
    // The longest name only has to fit, so it is measured here without a stop. The mission is then
    // set back to the first one before the tour looks at the full screen.
    EXPECT_THAT(ViewFaults(view->Object()), ElementsAre());
    view->SetMission(1, "Mission/1/Title");
    ByName::One("_softCurrency").Find<CurrencyPanelWidget>()->SetInteractable(true);
    Look("main-full", "MainView");
    EXPECT_THAT(ViewFaults(ByName::One("MoneyPanelView")), ElementsAre());
}

TEST_P(Tour, Settings) {
    Game.Start();
    Tap("_btSettings");
    Tap("_btSound/On");
    Look("settings", "SettingsView");
    Tap("_btLanguage");
    Look("languages", "LanguagesView");
    Tap("LanguagesView/../Close");
    Tap("SettingsView/../Close");

    auto& config = const_cast<CoreConfig&>(Game.Get<const CoreConfig>());
    // Addresses for both languages, because the window hides a link that has none and the tour
    // should see all the buttons whatever language it runs in.
    config.RateUrl = config.LicenseUrlEn = config.LicenseUrlRu = "https://example.org";
    config.PrivacyUrlEn = config.PrivacyUrlRu = "https://example.org";
    config.SupportEMail = "help@example.org";
    Tap("_btSettings");
    Look("settings-links", "SettingsView");

    Game.Run(8);                                      // until there is a save to attach
    Files::Write(Game.Data() / "Mail", "in the way"); // of the draft
    Tap("_btContact");
    Look("no-mail", "SystemDialogView");

    // The tour also stops at what leaves no trace in the view.
    Log::Error("Something has failed");
    // The macro passes only if the statement yields exactly one non-fatal failure with this text.
    // Look must therefore report the logged error and also use it up, or the second expectation
    // below would meet two failures.
    EXPECT_NONFATAL_FAILURE(Look("no-mail", "SystemDialogView"), "Something has failed");
    // A missing term gives an empty text, which a view would not show as wrong. Asking for it once
    // is enough to make the next Look fail and name it.
    EXPECT_EQ(LocalizationHelper::GetTranslation("Window/Gone"), "");
    EXPECT_NONFATAL_FAILURE(Look("no-mail", "SystemDialogView"), "Window/Gone");
}

TEST(TourChecks, FindWhatIsWrong) {
    RealGame game;
    // The names tell the cases apart. Fine, Below and Over are the counterexamples: a slash and a
    // known sprite are no fault, nor is a row that lies further down a list, nor a button that
    // covers another. Beside sits in the same list as Below but sticks out at its side, where it
    // is reported.
    game.AddContent("layouts/Faulty.json", R"({ "object": { "name": "Faulty", "rect": { "fill": true }, "children": [
        { "copy": "Text - Body", "name": "Raw", "set": { "Label._text": "Window/Gone" } },
        { "copy": "Text - Body", "name": "Open", "set": { "Label._text": "Level {0}" } },
        { "copy": "Text - Body", "name": "Fine", "set": { "Label._text": "3/4 a/min <sprite name=soft>" } },
        { "copy": "Text - Body", "name": "Gap", "set": { "Label._text": "3 <sprite name=gone>" } },
        { "name": "List", "rect": { "pos": [0, -800], "size": [800, 300] }, "with": [{ "type": "ScrollView", "_content": "Rows" }],
          "children": [{ "name": "Rows", "rect": { "size": [800, 300] }, "children": [
            { "copy": "Button - Green", "name": "Below", "rect": { "pos": [0, -2000] }, "set": { "_lbTitle/Label._text": "Go" } },
            { "copy": "Button - Green", "name": "Beside", "rect": { "pos": [300, 0] }, "set": { "_lbTitle/Label._text": "Go" } }] }] },
        { "copy": "Tile", "rect": { "pos": [0, 600] } },
        { "copy": "Card - Blank", "rect": { "anchor": "center", "pos": [0, -1100], "size": [500, 100] }, "children": [
            { "copy": "Heading", "set": { "Text/Label._text": "Wide as the sea" } }] },
        { "copy": "Button - Green", "name": "Long", "set": { "_lbTitle/Label._text": "A title that is far too long for it" } },
        { "copy": "Button - Blue", "name": "Blank", "rect": { "pos": [0, 800] } },
        { "copy": "Text - Body", "name": "Half", "rect": { "pos": [250, 300] }, "set": { "Label._text": "Runs on" } },
        { "copy": "Button - Green", "name": "Outside", "rect": { "pos": [500, 300] }, "set": { "_lbTitle/Label._text": "Go" } },
        { "copy": "Button - Green", "name": "Under", "rect": { "pos": [0, -300] }, "set": { "_lbTitle/Label._text": "Go" } },
        { "copy": "Button - Green", "name": "Over", "rect": { "pos": [330, -300] }, "set": { "_lbTitle/Label._text": "Go" } }] } })");
    game.Start();
    // The copy hangs in the live main layer, since faults such as being off the screen or covered
    // exist only in relation to a real screen.
    const Ref<SceneObject> faulty = Copy(Assets::Get<Template>("Faulty"), &ByName::One("_mainLayer").Tm());
    game.Run(0.1);
    // The matcher wants exactly these twelve findings in any order, so a needless complaint about
    // Fine, Below or Over fails the test just as a missed fault does.
    EXPECT_THAT(ViewFaults(*faulty),
        UnorderedElementsAre(HasSubstr("Raw shows the raw"), HasSubstr("Open shows the raw"),
            HasSubstr("Icon has no sprite"), HasSubstr("too little room"), HasSubstr("Outside is off the screen"),
            HasSubstr("Under is covered"), HasSubstr("Half runs under"), HasSubstr("Gap lacks the sprite"),
            HasSubstr("Beside is cut off"), HasSubstr("Left leaves"), HasSubstr("Right leaves"),
            HasSubstr("Blank says nothing")));
    // Each also accepts an empty list, so this line only rules out other errors; that the sprite
    // is missed is demanded by Gap above.
    EXPECT_THAT(game.TakeErrors(), testing::Each(HasSubstr("no picture for 'gone'")));
    faulty->SetActive(false);
    // A hidden view yields this single finding in place of the twelve.
    EXPECT_THAT(ViewFaults(*faulty), ElementsAre(HasSubstr("is not shown")));
}

} // namespace
