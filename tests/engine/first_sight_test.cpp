#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"
#include "engine/canvas/input/scroll_view.h"
#include "engine/input/first_sight.h"
#include "engine/scene/behaviour_type.h"
#include "harness/screen_test.h"

using namespace Engine;

namespace {

// A button that can be held acts as the finger comes down.
struct Levels : Behaviour, IPointerDown {
    void OnPointerDown(const Finger&) override { ++Presses; }
    int Presses = 0;
};

// A window with a large button lies over the others, and goes when it is pressed.
class LateTaps : public ScreenTest, public testing::WithParamInterface<int> {
protected:
    LateTaps() {
        Frames.PerSecond = GetParam();
        BehaviourType<Levels>(Types, "Test.Levels");
    }

    void SetUp() override {
        Load(R"({"name": "Free", "rect": {"pos": [-400, 0]}, "with": [{"type": "Image"}, {"type": "Button"}]},
                {"name": "Levels", "rect": {"pos": [0, 300]}, "with": [{"type": "ForSale"}, {"type": "Image"}, {"type": "Test.Levels"}]},
                {"name": "Shop", "rect": {"size": [200, 200], "pos": [400, 0]}, "with": [{"type": "ScrollView"}], "children": [
                    {"name": "_content", "rect": {"anchor": "top", "size": [200, 900]}, "with": [{"type": "ForSale"}], "children": [
                        {"name": "Buy", "rect": {"anchor": "top"}, "with": [{"type": "Image"}, {"type": "Button"}],
                            "children": [{"name": "Price", "rect": {}, "with": [{"type": "Label", "_text": "20"}]}]}]}]},
                {"name": "Window", "rect": {"size": [1200, 1200]}, "with": [{"type": "Image"}, {"type": "Button"}]},
                {"name": "Lock", "active": false, "rect": {"fill": true}, "with": [{"type": "EmptyGraphic"}]})");
        _window = Find<Button>("Window");
        _windowClicked = _window->OnClick.Subscribe([this] { _window->Object().SetActive(false); });
        _free = TouchTarget("Free").Point();
        _dear = TouchTarget("Buy").Point();
    }

    // Seconds until a press on the button counts, with somebody who taps there without a pause.
    double FirstPress(const std::string& name, Vec2 place) {
        const Ref<Button> button = Find<Button>(name);
        int clicks = 0;
        const Subscription clicked = button->OnClick.Subscribe([&] { ++clicks; });
        const double start = Clock::Real();
        double press = 0;
        while (clicks == 0 && press < 3) {
            press = Clock::Real() - start;
            Hand.Press(place);
            Hand.Lift();
        }
        return press;
    }

    // From one of its taps to the next, at most.
    double Pause() const { return 3. / GetParam(); }

    Ref<Button> _window;
    Subscription _windowClicked;
    Vec2 _free, _dear;
};

TEST_P(LateTaps, DoNothingForAMomentWhereSomethingElseHasCome) {
    for (const auto& [name, place, pause] :
        {std::tuple("Free", _free, 2 * FirstSight::SecondsAfterTap), {"Buy", _dear, 2 * FirstSight::SecondsForSale}}) {
        _window->Object().SetActive(true);
        Hand.Tap(place);
        ASSERT_FALSE(_window->IsActive());
        const double press = FirstPress(name, place);
        EXPECT_GT(press, pause - Pause()) << name;
        EXPECT_LT(press, pause + Pause()) << name;
    }
}

TEST_P(LateTaps, CountSoonerForWhoHasStopped) {
    for (const auto& [name, place, pause] :
        {std::tuple("Free", _free, FirstSight::SecondsAfterTap), {"Buy", _dear, FirstSight::SecondsForSale}}) {
        _window->Object().SetActive(true);
        Hand.Tap(place);
        Frames.Run(Frames.CountIn(pause));
        EXPECT_EQ(FirstPress(name, place), 0) << name;
    }
}

TEST_P(LateTaps, CountAtTheThirdPressForWhoHasLookedFirst) {
    for (const double look : {0.7, 0.9, 1.4}) {
        _window->Object().SetActive(true);
        Hand.Tap(_dear);
        Frames.Run(Frames.CountIn(look));
        int clicks = 0, presses = 0;
        const Subscription clicked = Find<Button>("Buy")->OnClick.Subscribe([&] { ++clicks; });
        for (; clicks == 0 && presses < 9; ++presses) {
            Hand.Tap(_dear);
            Frames.Run(Frames.CountIn(0.5 - Pause()));
        }
        EXPECT_LE(presses, 3) << look;
        Frames.Run(Frames.CountIn(2));
    }
}

TEST_P(LateTaps, CountAtOnceElsewhereAndWhereNothingHasBeenDone) {
    Hand.Tap(_free);
    EXPECT_EQ(FirstPress("Buy", _dear), 0) << "another place";
    EXPECT_EQ(FirstPress("Free", _free), 0) << "that tap was the last one";

    Frames.Run(Frames.CountIn(2));
    _window->Object().SetActive(true);
    Find<EmptyGraphic>("Lock")->Object().SetActive(true);
    Hand.Tap(_free);
    _window->Object().SetActive(false);
    Find<EmptyGraphic>("Lock")->Object().SetActive(false);
    EXPECT_EQ(FirstPress("Free", _free), 0) << "nobody has heard the tap on the lock";
}

TEST_P(LateTaps, CountOnTheSameButtonUnlessItsPriceHasChanged) {
    _window->Object().SetActive(false);
    for (int tap = 0; tap < 3; ++tap) EXPECT_EQ(FirstPress("Free", _free), 0);
    for (int tap = 0; tap < 3; ++tap) EXPECT_EQ(FirstPress("Buy", _dear), 0);
    Find<Label>("Price")->SetText("900");
    EXPECT_GT(FirstPress("Buy", _dear), FirstSight::SecondsForSale - Pause());
    Find<Label>("Price")->SetText("50000");
    Frames.Run(Frames.CountIn(FirstSight::SecondsForNext));
    EXPECT_EQ(FirstPress("Buy", _dear), 0) << "who has made a pause means it";
}

// Anything else would be pressed by a thumb that comes to rest.
TEST_P(LateTaps, CountOnceTheFingerHasStayedOnAButtonThatCanBeHeld) {
    const Ref<Levels> levels = Find<Levels>("Levels");
    int clicks = 0;
    const Subscription clicked = Find<Button>("Buy")->OnClick.Subscribe([&] { ++clicks; });
    const auto hold = [&](Vec2 place, int taps, double seconds) {
        _window->Object().SetActive(true);
        for (int tap = 0; tap < taps; ++tap) Hand.Tap(place);
        Hand.Press(place);
        Frames.Run(Frames.CountIn(seconds));
        Hand.Lift();
        Frames.Run(Frames.CountIn(4));
        return std::exchange(levels->Presses, 0) + std::exchange(clicks, 0);
    };
    const Vec2 held = TouchTarget("Levels").Point();
    EXPECT_EQ(hold(held, 1, 0.5), 0);
    EXPECT_EQ(hold(held, 1, 2), 1);
    EXPECT_EQ(hold(held, 3, 2.1), 1) << "who holds no longer taps on";
    EXPECT_EQ(hold(_dear, 1, 2), 0);

    _window->Object().SetActive(true);
    Hand.Tap(held);
    Hand.Press(held);
    Frames.Run(Frames.CountIn(0.45));
    Hand.Touch.Lift(0);
    Frames.Run(1, 0.3);
    EXPECT_EQ(levels->Presses, 0) << "it did not stay, the frame was long";
}

TEST_P(LateTaps, CanStillDrag) {
    Hand.Tap(_dear);
    Hand.Drag(_dear, _dear + Vec2(0, 400));
    EXPECT_GT(Find<ScrollView>("Shop")->Content().AnchoredPosition().y, 200);
}

INSTANTIATE_TEST_SUITE_P(FramesPerSecond, LateTaps, testing::Values(10, 17, 23, 60, 144));

} // namespace
