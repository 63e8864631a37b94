/*
 * Runs the real game on the phones of TourPhone::All and checks that windows, tooltips, a dialog
 * and the loading screen have room for their texts and stay on the screen. The fixture adds the
 * sample types and layouts before the game starts. Open then hides the last window and shows the
 * next one, and Look lets things settle, takes a picture and checks it. A separate test proves
 * that the text check does find texts that are too long.
 */
#include "engine/canvas/canvas.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/template.h"
#include "framework/flow/loading_screen.h"
#include "harness/checks/text_fit.h"
#include "harness/tour.h"
#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/dialog/show_dialog.h"
#include "ui/kit_samples.h"
#include "ui/layout/ui_root_view.h"
#include "ui/screens/screen_manager.h"
#include "ui/tooltips/tooltip_manager.h"
#include "ui/views/ui_popup_view.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace KitSamples {

namespace {

struct SampleView : UIPopupView {};

struct SampleHint : Behaviour, ITooltip, ITooltipViewModel {
    TooltipType Type() const override { return TooltipType::ChestDescription; }
    void SetInfo(const ITooltipViewModel&) override {}
};

class Kit : public testing::TestWithParam<TourPhone> {
protected:
    Kit() : Game({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {
        Game.AddTypes([](TypeRegistry& types) {
            BehaviourType<SampleView, UIPopupView>(types, "Samples.SampleView");
            BehaviourType<SampleHint>(types, "Samples.SampleHint");
        });
        // Offer is registered along with the windows although no test places it, since Shop copies
        // it by name.
        for (const auto& [name, layout] :
            {std::pair("Upgrade", Upgrade), {"Offer", Offer}, {"Shop", Shop}, {"Buttons", Buttons}, {"Panel", Panel}})
            Game.AddContent(std::string("layouts/Sample") + name + ".json", layout);
        Game.AddContent("templates/tooltips/Tooltip - Chest.json", Hint);
        Game.Start();
    }

    Ref<SceneObject> Place(const std::string& name) {
        return Copy(Assets::Get<Template>("Sample" + name), &Game.Get<UIRootView>().MainLayer());
    }

    // In the place of the last one.
    void Open(const std::string& name) {
        if (_open) Game.RunUntil(_open->HideAsync());
        _open = Place(name)->Find<SampleView>();
        const Task<> opening = _open->ShowAsync();
        // The condition is asked again while the animation runs, so an overshoot on the way is
        // caught, which a check at rest would miss.
        Game.RunUntil([&] {
            EXPECT_TRUE(IsOnScreen(_open->Window()->Object())) << name << " swings too far";
            return opening.HasEnded();
        });
        Game.Find<UIButton>("Sample/../News")->SetBadgeActive(true);
        // The first bar gets 0.68 and those after it 0.02, because exchange hands out the old
        // value and leaves 0.02 behind.
        float value = 0.68f;
        for (const Ref<UIProgressBar>& bar : _open->Object().FindBelow<UIProgressBar>())
            bar->SetValue(std::exchange(value, 0.02f));
    }

    // All that is written has room, and `top` is on the screen as a whole.
    void Look(const std::string& name, const std::string& top) {
        Game.Run(0.6);
        Game.Picture("kit-" + name + "-" + GetParam().Name());
        EXPECT_THAT(TextFit::Faults(ByName::One(top)), IsEmpty()) << name;
        EXPECT_TRUE(IsOnScreen(ByName::One(top))) << name;
    }

    static bool IsOnScreen(const SceneObject& shown) {
        const auto own = UIExtensions::GetWorldRect(RectTransform::Of(shown));
        const auto screen = UIExtensions::GetWorldRect(RectTransform::Of(shown.FindAbove<Canvas>()->Object()));
        // The corners stay equal only if the shown rectangle adds nothing to the screen's: with a
        // screen from 0 to 1080, a left edge at -5 makes the minimum -5 and the answer false.
        // Touching an edge still counts as inside.
        return glm::min(own.Min, screen.Min) == screen.Min && glm::max(own.Max, screen.Max) == screen.Max;
    }

    RealGame Game;

private:
    Ref<SampleView> _open;
};

TEST_P(Kit, MakesWindows) {
    Open("Upgrade");
    Game.Find<HolderButtonSingle>("TooDear")->SetInteractable(false);
    // One long hold has to raise the event again and again, so a single step is not enough.
    int levels = 0;
    const Subscription held = Game.Find<HolderButtonSingle>("Sample/../Buy")->Hold.Subscribe([&] { ++levels; });
    Game.Hold("Sample/../Buy", 1);
    EXPECT_GT(levels, 3);
    Look("upgrade", "Sample/_window");

    Open("Shop");
    Game.Find<UIButton>("First")->SetInteractable(false);
    Look("shop", "Sample/_window");
    // The last card can be reached only after the list has been dragged towards the heading.
    EXPECT_FALSE(Game.CanTouch("Last/Tile"));
    Game.Drag("Sample/../List", "Sample/../Heading");
    Game.Lift();
    EXPECT_TRUE(Game.CanTouch("Last/Tile"));

    Open("Buttons");
    Game.Find<UIButton>("Sample/../TooDear")->SetInteractable(false);
    // Held until Look is done, so that the picture shows the button pressed.
    Game.Press("Pressed");
    Look("buttons", "Sample/_window");
    Game.Lift();
}

TEST_P(Kit, StandsOverTheIsland) {
    Place("Panel");
    for (const auto& [picture, anchor] : {std::pair("tooltip", "Shredder_01"), {"tooltip-left", "Panel/Left"},
             {"tooltip-right", "Panel/Right"}, {"tooltip-top", "_hardCurrency/Icon"}}) {
        Game.Run(0.1);
        Game.Get<TooltipManager>().ShowTooltip(SampleHint(), ByName::One(anchor).Tm());
        // Just one frame, so a bubble that starts outside and is moved in later fails here.
        Game.Run(1 / 60.0);
        EXPECT_TRUE(IsOnScreen(ByName::One("Tooltip/_bubble"))) << picture << " in its first frame";
        Look(picture, "Tooltip/_bubble");
    }
    EXPECT_THAT(TextFit::Faults(ByName::One("/UI")), IsEmpty());

    // The task stays open while the dialog is looked at and has to end soon after the tap on
    // Close.
    const auto answer = ShowSystemDialogAsync(Game.Get<ScreenManager>(), "Window/Settings/Contact/NoMailText");
    Look("dialog", "SystemDialogView/_window");
    Game.Tap("SystemDialogView/../Close");
    Game.RunUntil(answer, 1);

    Game.RunUntil(Game.Get<LoadingScreen>().ShowAsync());
    Game.Get<ILoadingView>().SetProgress(0.6f);
    Look("loading", "LoadingView/_viewRoot");
}

TEST(TextFit, FindsTextsWithoutRoom) {
    RealGame game;
    game.AddContent("layouts/Tight.json", R"({"object": {"copy": "Stack", "children": [
        {"copy": "Button - Green", "set": {"_lbTitle/Label._text": "Fits"}},
        {"copy": "Button - Green", "set": {"_lbTitle/Label._text": "Wider than its button is"}},
        {"copy": "Counter", "set": {"Amount/Label._text": "1 000 000 000 000"}},
        {"copy": "Card", "rect": {"anchor": "center", "size": [400, 0]}, "inside": {"Body": {"children": [
            {"copy": "Text - Name", "set": {"Label._text": "Harbourmastersdaughter"}}]}}}]}})");
    game.Start();
    const Ref<SceneObject> tight = Copy(Assets::Get<Template>("Tight"), &game.Get<UIRootView>().MainLayer());
    game.Run(0.1);
    // Exactly these three in this order, so a fault reported for the text that fits would fail the
    // test as well.
    EXPECT_THAT(TextFit::Faults(*tight), ElementsAre(HasSubstr("Wider"), HasSubstr("1 000"), HasSubstr("Harbour")));
}

// Cases are named by what a phone prints as, so that text has to be unique and made of letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(, Kit, testing::ValuesIn(TourPhone::All()), testing::PrintToStringParamName());

} // namespace

} // namespace KitSamples
