/*
 * Checks at several frame rates when a window that has just opened begins to take fingers. A
 * button named Crane stands for the player's own way of opening it, against a window that opens by
 * itself. Tests first open the window once to learn where to touch, hide it, and then measure or
 * tap.
 */
#include "engine/canvas/input/button.h"
#include "ui/sample_screens.h"

namespace Samples {

class FirstSights : public ScreensTest, public testing::WithParamInterface<int> {
protected:
    FirstSights() : ScreensTest({.FramesPerSecond = GetParam()}) {
        Game.AddContent("layouts/Crane.json", R"({"object": {"name": "Crane", "layer": "UI",
            "rect": {"size": [200, 200], "pos": [0, -1000]}, "with": [{"type": "Image"}, {"type": "Button"}]}})");
    }

    // When the first finger came down that the window has taken, with somebody who taps without a pause.
    double FirstTap(const std::function<void()>& open) {
        // A new cargo starts with nothing taken, so a tap from an earlier call cannot end the
        // loop.
        const auto cargo = std::make_shared<Cargo>();
        _cargo = cargo;
        open();
        const double start = Clock::Real();
        double down = 0;
        while (cargo->Taken == 0 && down < 2) {
            // The time is noted before the press, so the result is when the finger came down, not
            // when it was lifted. The loop gives up after 2 seconds.
            down = Clock::Real() - start;
            Game.Press(_takeAt);
            Game.Lift();
        }
        Game.RunUntil(Screens().HideAllScreensAsync());
        Game.Run(0.2);
        return down;
    }
    void Show() { Screens().ShowAsync<CargoScreen>(_cargo).Forget(); }

    std::shared_ptr<Cargo> _cargo = std::make_shared<Cargo>();
    Vec2 _takeAt;
};

TEST_P(FirstSights, TakeNoFingerUnlessThePlayerHasOpenedTheWindow) {
    const Ref<Button> crane = Place("Crane")->Find<Button>();
    const Subscription click = crane->OnClick.Subscribe([this] { Show(); });
    Game.Tap(crane);
    Game.Run(0.5);
    _takeAt = TouchTarget(View->Take).Point();
    Game.RunUntil(Screens().HideAllScreensAsync());
    Game.Run(0.2);

    const double frame = 1. / GetParam();
    const double byItself = FirstTap([this] { Show(); });
    // Nothing can be timed finer than a frame: at 10 frames per second the allowed range is 0.4 to
    // 0.8 seconds.
    EXPECT_GT(byItself, 0.5 - frame);
    EXPECT_LT(byItself, 0.5 + 3 * frame);
    EXPECT_LT(FirstTap([&] { Game.Tap(crane); }), 0.25 + 3 * frame) << "no longer than it takes to come in";
}

TEST_P(FirstSights, TapsThatGoOnDoNotShutTheWindowThatTheyHaveOpened) {
    const Ref<Button> crane = Place("Crane")->Find<Button>();
    const Subscription click = crane->OnClick.Subscribe([this] { Show(); });
    Game.Tap(crane);
    Game.Run(0.5);
    const TouchTarget cross("CargoView/../Close");
    // With the crane right under the closing cross, the same point opens the window when it is
    // shut and hits the cross once it is open.
    crane->Tm().SetPosition(ByName::One("CargoView/../Close").Tm().Position());
    Game.RunUntil(Screens().HideAllScreensAsync());
    Game.Run(2);
    // The first tap opens the window and the next two land on the cross, each 0.45 seconds after
    // the last. After the loop a pause of 0.95 seconds in all lets the next tap close it.
    for (int tap = 0; tap < 3; ++tap) {
        Game.Tap(cross.Point());
        Game.Run(0.45);
        EXPECT_TRUE(Screens().IsOnTop<CargoScreen>()) << tap;
    }
    Game.Run(0.5);
    Game.Tap(cross.Point());
    EXPECT_FALSE(Screens().IsOnTop<CargoScreen>()) << "who has seen it can shut it";
}
// At 17 and 23 frames per second, half a second is 8.5 and 11.5 frames, so the limit falls between
// two frames.
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, FirstSights, testing::Values(10, 17, 23, 60, 144));

} // namespace Samples
