/*
 * Checks that a tooltip opens at a tap, closes at the next touch and stands at its anchor, be that
 * on the canvas or in the scene. The fixture adds a view type and a template for it, and the tests
 * hand a Hint to TooltipManager and read the text back from the label on screen.
 */
#include "ui/sample_screens.h"
#include "ui/tooltips/tooltip_manager.h"

namespace Samples {

namespace {

struct Hint : ITooltipViewModel {
    explicit Hint(std::string text) : Text(std::move(text)) {}
    TooltipType Type() const override { return TooltipType::ChestDescription; }
    std::string Text;
};

struct HintView : Behaviour, ITooltip {
    TooltipType Type() const override { return TooltipType::ChestDescription; }
    // The cast is to a reference, so a model of another kind throws instead of leaving an old text
    // in the label.
    void SetInfo(const ITooltipViewModel& model) override {
        Object().Find<Label>()->SetText(dynamic_cast<const Hint&>(model).Text);
    }
};

class TooltipTest : public ScreensTest {
protected:
    TooltipTest() {
        Game.AddTypes([](TypeRegistry& types) { BehaviourType<HintView>(types, "Samples.HintView"); });
        Game.AddContent("templates/tooltips/Tooltip - Chest.json", R"({"labels": ["Tooltip"],
            "object": {"name": "Hint", "layer": "UI", "rect": {}, "with": [{"type": "Label"}, {"type": "HintView"}]}})");
    }
    TooltipManager& Tooltips() { return Game.Get<TooltipManager>(); }
    // An empty text stands for no tooltip, so one comparison checks both whether it is shown and
    // what it says.
    static std::string Shown() { return RealGame::IsShown("Tooltips/Hint") ? RealGame::Text("Tooltips/Hint") : ""; }
    static float DistanceTo(const TouchTarget& anchor) {
        return glm::distance(TouchTarget("Tooltips/Hint").Point(), anchor.Point());
    }
};

} // namespace

TEST_F(TooltipTest, OpensAtATapAndClosesAtTheNextTouch) {
    Game.RunUntil(View->ShowAsync());
    std::vector<Subscription> clicks;
    for (const Ref<Button>& button : View->Object().FindBelow<Button>()) {
        clicks.push_back(button->OnClick.Subscribe(
            [this, button] { Tooltips().ShowTooltip(Hint(button->Object().Name()), button->Tm()); }));
    }
    const auto after = [&](const TouchTarget& tapped) {
        Game.Tap(tapped);
        Game.Run(0.2);
        return Shown();
    };
    EXPECT_EQ(after("Take"), "Take");
    // The second tap on the same button only closes the tooltip. If its click also opened a new
    // one, the tooltip could never be tapped away.
    EXPECT_EQ(after("Take"), "");
    EXPECT_EQ(after("Take"), "Take");
    // Here "Take" is still open, so a single tap has to close that tooltip and open the one of the
    // other button.
    EXPECT_EQ(after("CargoView/../Close"), "Close");
    // Pressed but not yet lifted: the touch itself closes the tooltip, not the finished tap.
    Game.Press(Vec2(20, 20));
    EXPECT_EQ(Shown(), "");
    Game.Lift();
    EXPECT_EQ(after("CargoView/../Close"), "Close"); // no tap is lost after a touch elsewhere
    Screens().ShowAsync<Hold>().Result();
    EXPECT_EQ(Shown(), "");
    Game.Run(0.2);
    EXPECT_EQ(after("CargoView/../Close"), "Close"); // nor after a screen
}

TEST_F(TooltipTest, StandsWhereItsAnchorIsSeen) {
    Game.RunUntil(View->ShowAsync());
    Tooltips().ShowTooltip(Hint("canvas"), *View->Window());
    EXPECT_LT(DistanceTo(View->Window()->Object()), 0.5f);

    // This anchor has a place in the world and not on the canvas, so the tooltip must stand where
    // the camera shows it.
    const Ref<SceneObject> buoy = NewObject("Buoy");
    buoy->Tm().SetPosition({2, 1, -1});
    Tooltips().ShowTooltip(Hint("island"), buoy->Tm());
    EXPECT_EQ(Shown(), "island");
    EXPECT_LT(DistanceTo(buoy), 0.5f);
}

} // namespace Samples
