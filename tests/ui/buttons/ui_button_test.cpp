/*
 * Drives one button, built from a layout, with touches and direct calls, and checks its clicks,
 * sinking, greying, title and badge. The fixture counts clicks through a subscription that it
 * holds as a member. Sinking is read from the position of the face and greyness from its material.
 * A check placed right after a call, with no Run between, shows what the call does at once rather
 * than through an animation. The language is set through a static call, so the fixture sets
 * English both before and after each test.
 */
#include "engine/text/texts.h"
#include "framework/assets/object_pool.h"
#include "ui/animation/ui_play_on_enable.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls_fixture.h"

using namespace Engine;

namespace {

class UIButtonTest : public ControlsTest {
protected:
    UIButtonTest() {
        Content.Add("texts/English.json", R"({"Buy": "Buy", "Go": "Go"})");
        Content.Add("texts/Russian.json", R"({"Buy": "Купить", "Go": "Вперёд"})");
        Texts::SetLanguage("English");
        // Shine is switched by the button itself and Price by a separate listener, so a test can
        // tell the two apart. The material replacement covers the root and its children, among
        // them the face that IsGrey reads.
        Load(R"({"name": "Buy", "rect": {"size": [400, 150]},
            "with": [{"type": "Button"}, {"type": "UIButton", "_term": "Buy", "_activeWithButtonInteractable": ["Shine"]},
                {"type": "UIButtonAnimation", "_press": "Sink", "_release": "Rise"},
                {"type": "UIInteractableListener", "_objectsToActivate": ["Price"]},
                {"type": "UIMaterialReplace", "_objects": [{"root": ".", "includeChildren": true}], "_material": "greyed-out"}],
            "children": [{"name": "Shine"}, {"name": "Price"},
                {"name": "_content", "rect": {"fill": true}, "with": [{"type": "Image"}], "children": [
                    {"name": "_lbTitle", "with": [{"type": "Label"}, {"type": "Localize"}]},
                    {"name": "_badge", "with": [{"type": "UIPlayOnEnable", "_animation": "Badge"}]}]}]})");
        Buy = Find<UIButton>("Buy");
        _clicked = Buy->Click.Subscribe([this] { ++Clicks; });
    }
    ~UIButtonTest() override { Texts::SetLanguage("English"); }

    // Sinking moves the face towards negative y, so the sign is turned: y of -12 is a depth of 12.
    static float Depth() { return -RectOf("_content").AnchoredPosition().y; }
    static bool IsGrey() { return Find<Graphic>("_content")->Material()->NumberOf("_Saturation") == 0; }

    Ref<UIButton> Buy;
    int Clicks = 0;

private:
    Subscription _clicked;
};

TEST_F(UIButtonTest, ClicksThatFollowTooCloselyAreDropped) {
    // The clicks come at 0, 0.05, 0.1 and 0.15 seconds. The third counts although a dropped one
    // came 0.05 before it, so the wait is measured from the last click that counted.
    for (const int expected : {1, 1, 2, 2}) {
        Find<Button>("Buy")->OnPointerClick({});
        EXPECT_EQ(Clicks, expected);
        Run(0.05);
    }
}

TEST_F(UIButtonTest, ItIsDownWhileTheFingerIsOnIt) {
    const Vec2 on(720, 1559), off(100, 100);
    Hand.Press(on);
    // Sliding off lets the face up and sliding back sinks it again. The finger ends on the button,
    // so lifting it there makes the one click.
    for (const auto& [point, depth] : {std::pair(on, 12), {off, 0}, {on, 12}}) {
        Hand.Touch.Move(0, point);
        Run(0.5);
        EXPECT_EQ(Depth(), depth);
    }
    Hand.Lift();
    Run(0.5);
    EXPECT_EQ(Depth(), 0);
    EXPECT_EQ(Clicks, 1);
}

TEST_F(UIButtonTest, TheShortestTapGoesAllTheWayDown) {
    Hand.Press("Buy");
    Hand.Lift();
    float deepest = 0;
    // The finger is gone before the loop starts, so the full 12 must be reached after the release.
    // Looking at each of the 30 frames catches the lowest point.
    for (int i = 0; i < 30; ++i, Frames.Run()) deepest = std::max(deepest, Depth());
    EXPECT_EQ(deepest, 12);
    EXPECT_EQ(Depth(), 0);
}

TEST_F(UIButtonTest, ATapOnTheEdgeCountsThoughTheFaceSinksAway) {
    // The button reaches 75 above its middle. Sunk by 12, the face ends at 63, so a finger at 70
    // is no longer over it but must still click.
    const Vec2 upperEdge(720, 1559 + 70);
    Hand.Press(upperEdge);
    Run(0.3);
    EXPECT_EQ(Depth(), 12);
    Hand.Lift();
    EXPECT_EQ(Clicks, 1);

    Run(0.5);
    Hand.Press(upperEdge);
    RectOf("Shine").SetSize({2000, 2000});
    // Moved under the canvas root and given a graphic, the huge object takes the touch in the
    // button's place, so the lift adds no click to the first one.
    RectOf("Shine").SetParent(&RectOf("UI"), Keep::Local);
    RectOf("Shine").Object().Add<EmptyGraphic>(); // a lock comes over it
    Run(0.3);
    Hand.Lift();
    EXPECT_EQ(Clicks, 1);
}

TEST_F(UIButtonTest, ItComesOutOfThePoolAtRest) {
    const Ref<UIButton> copy = ObjectPool::Spawn(Buy, &RectOf("UI"));
    copy->OnPointerDown({});
    Run(0.2);
    copy->OnPointerUp({});
    copy->SetBadgeActive(true);
    Run(0.05);
    // Recycled while the face is still rising and the badge popping up, the copy must not carry
    // either half-done animation into its next use.
    ObjectPool::Recycle(copy);

    // Only if the pool hands out the same object do the checks below say something about reuse.
    ASSERT_EQ(ObjectPool::Spawn(Buy, &RectOf("UI")), copy);
    Run(1);
    EXPECT_EQ(copy->Content()->AnchoredPosition(), Vec2(0));
    EXPECT_EQ(copy->Object().FindBelow<UIPlayOnEnable>().at(0)->Tm().LocalScale(), Vec3(1));
}

TEST_F(UIButtonTest, ItNeverStaysDownWhenItIsSwitchedOff) {
    const std::function<void(bool)> switches[] = {
        [&](bool isOn) { Buy->SetInteractable(isOn); }, [&](bool isOn) { Buy->Object().SetActive(isOn); }};
    for (const auto& set : switches) {
        for (const bool liftsFirst : {false, true}) {
            Hand.Press("Buy");
            Run(0.3);
            if (liftsFirst) Hand.Lift();
            set(false);
            // No frame has run since the switch, so the face must jump up rather than rise,
            // whether the finger is still down or has just been lifted.
            EXPECT_EQ(Depth(), 0);
            Hand.Lift();
            set(true);
            // Half a second after switching on again, no animation from before may have pulled the
            // face down.
            Run(0.5);
            EXPECT_EQ(Depth(), 0);
        }
    }
}

TEST_F(UIButtonTest, OneThatIsNotInteractableIsGreyAndDeaf) {
    std::vector<bool> told;
    const Subscription changed = Buy->InteractableChanged.Subscribe([&](bool value) { told.push_back(value); });
    Buy->SetInteractable(false);
    // Setting the same value again tells the subscribers again, which is why the list at the end
    // holds false twice.
    Buy->SetInteractable(false);
    Hand.Tap("Buy");
    EXPECT_TRUE(IsGrey());
    EXPECT_FALSE(IsShown("Shine") || IsShown("Price"));
    EXPECT_EQ(Depth(), 0);
    EXPECT_EQ(Clicks, 0);

    Buy->SetVisualInteractionDisabled(true);
    Buy->SetInteractable(true);
    Hand.Tap("Buy");
    // With visual interaction disabled, turning the button on brings back clicks and Price, but
    // Shine stays hidden.
    EXPECT_FALSE(IsGrey() || IsShown("Shine"));
    EXPECT_TRUE(IsShown("Price"));
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(told, (std::vector{false, false, true}));
}

TEST_F(UIButtonTest, ATermFollowsTheLanguageAndATextDoesNot) {
    EXPECT_EQ(Buy->TitleText(), "Buy");
    Texts::SetLanguage("Russian");
    EXPECT_EQ(Buy->TitleText(), "Купить");
    // A plain text cuts the title loose from its term, so the language change that follows leaves
    // 250 alone.
    Buy->SetTitleText("250");
    Texts::SetLanguage("English");
    Buy->SetTitleTerm("");
    EXPECT_EQ(Buy->TitleText(), "250");
    Buy->SetTitleTerm("Go");
    EXPECT_EQ(Buy->TitleText(), "Go");
}

TEST_F(UIButtonTest, ATermOnItsLabelFollowsTheLanguageToo) {
    // Here the button has no term of its own; the one on the label's Localize has to do.
    Load(R"({"name": "Go", "with": [{"type": "UIButton"}],
        "children": [{"name": "_lbTitle", "with": [{"type": "Label"}, {"type": "Localize", "_term": "Go"}]}]})");
    Texts::SetLanguage("Russian");
    EXPECT_EQ(Find<UIButton>("Go")->TitleText(), "Вперёд");
}

TEST_F(UIButtonTest, TheBadgeBeginsHiddenAndPopsUp) {
    // The layout does not mark the badge inactive, so it is the button that hides it.
    EXPECT_FALSE(IsShown("_badge"));
    Buy->SetBadgeActive(true);
    Run(0.1);
    EXPECT_GT(RectOf("_badge").LocalScale().x, 1.2);
    // Hiding in the middle of the pop must set the scale back to 1 at once, or the badge would
    // keep its swollen size.
    Buy->SetBadgeActive(false);
    EXPECT_EQ(RectOf("_badge").LocalScale().x, 1);
}

} // namespace
