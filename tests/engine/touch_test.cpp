/*
 * Plays fingers, mouse and keys into the input code and checks which taps, gestures and positions
 * come out. A small scene of box colliders is loaded from JSON, and what is pressed or moved takes
 * effect when the next frame is run by hand. Taps arrive through a subscription that notes the
 * names of the objects hit. The screen size is static, so the fixture sets it before loading and
 * puts the usual one back.
 */
#include "engine/app.h"
#include "engine/floor.h"
#include "engine/input/gesture.h"
#include "engine/input/touch_input.h"
#include "engine/picture_area.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "harness/hand.h"
#include "harness/surroundings/test_content.h"

#include <SDL.h>
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A camera looks along z at a screen of 600 by 1200 pixels, 100 for each unit.
class TouchTest : public testing::Test {
protected:
    TouchTest() {
        App::ScreenSize = {600, 1200};
        DescribeEngine(_types);
        // Pixel (300, 600) is the origin of the world. Ball covers x from 0 to 1, pixels 300 to
        // 400. The turned Box reaches 1.41 to each side, about pixels 159 to 441, and both cover y
        // from 550 to 650. Hidden is large enough to be under each tap but inactive, and Flat has
        // no extent, so neither may turn up.
        _content.Add("scenes/shelf.json", R"({"objects": [
            {"name": "Camera", "at": [0, 0, -10], "with": [{"type": "Camera", "_size": 6, "_isMain": true}]},
            {"name": "Touch", "with": [{"type": "TouchInput"}]},
            {"name": "Box", "at": [0, 0, 4], "turn": [0, 45, 0], "scale": [2, 1, 2], "with": [{"type": "BoxCollider"}]},
            {"name": "Ball", "at": [0.5, 0, 0], "with": [{"type": "BoxCollider"}]},
            {"name": "Hidden", "active": false, "with": [{"type": "BoxCollider", "_size": [9, 9, 9]}]},
            {"name": "Flat", "scale": [0, 0, 0], "with": [{"type": "BoxCollider"}]}]})");
        Scenes::Load("shelf", LoadMode::Single).Forget();
        _frames.Run();
        Scenes::Wake();
        _input = Scenes::FindAll<TouchInput>().at(0);
        _tapped = _input->Tapped.Subscribe([this](Vec2, const std::vector<Ref<BoxCollider>>& hits) {
            // Noted before the names, so a tap that hits nothing differs from no tap at all.
            _taps.push_back("tap");
            for (const Ref<BoxCollider>& hit : hits) _taps.push_back(hit->Object().Name());
        });
    }
    ~TouchTest() override { App::ScreenSize = {540, 1170}; }

    // Empties the notes as it returns them, so each check sees only what came since the one
    // before.
    std::vector<std::string> Taps() { return std::exchange(_taps, {}); }

    TestContent _content;
    TypeRegistry _types;
    ManualFrames _frames;
    // _hand and _scenes are built from the members above them, so the order of declaration
    // matters.
    Hand _hand{_frames};
    Scenes _scenes{_frames.Loop, _types};
    Ref<TouchInput> _input;
    std::vector<std::string> _taps;
    // Declared last and so destroyed first, before the notes that its callback writes to.
    Subscription _tapped;
};

TEST_F(TouchTest, TapsFindWhatLiesUnderThemNearestFirst) {
    // Ball stands at z 0 and Box at z 4, seen from z -10, so Ball comes first although the scene
    // lists Box before it.
    _hand.Tap({330, 600});
    EXPECT_THAT(Taps(), ElementsAre("tap", "Ball", "Box"));
    // This is x = -1.3. Without its turn the box would end at -1, pixel 200.
    _hand.Tap({170, 600}); // on the corner that the turned box has there
    EXPECT_THAT(Taps(), ElementsAre("tap", "Box"));
    // 0.55 units above the middle, just past the half height of 0.5.
    _hand.Tap({330, 655});
    EXPECT_THAT(Taps(), ElementsAre("tap"));

    // The bounds lie along the axes and enclose the turned box: half a side is 1 after scaling, so
    // a corner reaches the square root of 2 from the centre in x and z.
    const Box box = Scenes::FindAll<BoxCollider>().at(0)->Bounds();
    EXPECT_NEAR(box.Min.x, -std::sqrt(2.0f), 1e-5f);
    EXPECT_NEAR(box.Max.z, 4 + std::sqrt(2.0f), 1e-5f);
    EXPECT_FLOAT_EQ(box.Max.y, 0.5f);
}

TEST_F(TouchTest, OnlyAShortTouchOfOneFingerInItsPlaceBesideTheCanvasesIsATap) {
    _hand.Touch.Press(0, {330, 600});
    _hand.Touch.Lift(0);
    _frames.Run(2); // it came and went within a frame
    EXPECT_THAT(Taps(), ElementsAre("tap", "Ball", "Box"));

    // Four touches that are no taps: one too long, one that wandered, one of two fingers and one
    // over the canvases. They share one check, since none may leave a note.
    _hand.Hold({330, 600}, 0.7);
    // The drag leaves finger 0 down. It is lifted where it began, so only the way between tells it
    // from a tap.
    _hand.Drag({330, 600}, {330, 630}, 3); // there and back
    _hand.Touch.Move(0, {330, 600});
    _hand.Touch.Lift(0);
    _frames.Run();
    _hand.Pinch({330, 600}, 1.05f);
    _hand.Touch.IsOverUI = [](Vec2 point) { return point.y > 500; };
    _hand.Tap({330, 600});
    EXPECT_THAT(Taps(), IsEmpty());

    // The canvases are cleared away first, so the silence that follows comes from the disabled
    // input alone.
    _hand.Touch.IsOverUI = [](Vec2) { return false; };
    _input->SetEnabled(false);
    _hand.Tap({330, 600});
    _hand.Touch.Press(0, {330, 600});
    _frames.Run();
    EXPECT_THAT(Taps(), IsEmpty());
    EXPECT_FALSE(Fingers());
}

TEST_F(TouchTest, FingersMakeGestures) {
    Touch& touch = _hand.Touch;
    touch.Press(1, {200, 400});
    touch.Press(2, {200, 600});
    _frames.Run();
    // The centre goes from (200, 500) to (300, 500) and the distance from 200 to 400. The ratio is
    // the old distance over the new, so spreading the fingers gives 0.5.
    touch.Move(1, {300, 300});
    touch.Move(2, {300, 700});
    _frames.Run();
    EXPECT_EQ(Fingers().Center(), Vec2(300, 500));
    EXPECT_EQ(Fingers().LastCenter(), Vec2(200, 500));
    EXPECT_FLOAT_EQ(Fingers().PinchRatio(0.1f), 0.5f);
    EXPECT_FALSE(Fingers({.Count = 1}));

    // A lifted finger still counts for one frame, as lifting, and is gone in the next. A single
    // finger has no distance to compare, so its ratio is 1.
    touch.Lift(2);
    _frames.Run();
    EXPECT_TRUE(Fingers({.Count = 2}).AreLifting());
    _frames.Run();
    EXPECT_TRUE(Fingers({.Count = 1}));
    EXPECT_FLOAT_EQ(Fingers().PinchRatio(0.1f), 1);

    // Finger 1 is still down at (300, 300). The first frame ends that touch and the second begins
    // the new one, whose last centre is its own place, so nothing leaps across the screen.
    touch.Press(1, {50, 50}); // its lift got lost
    _frames.Run();
    EXPECT_TRUE(Fingers().AreLifting());
    _frames.Run();
    EXPECT_EQ(Fingers().LastCenter(), Vec2(50, 50));
}

TEST_F(TouchTest, UnderstandsTheEventsOfTheSystem) {
    // Hands the event straight to Touch, past the queue of SDL. Fields that fill leaves alone are
    // zero.
    const auto take = [this](std::uint32_t type, const std::function<void(SDL_Event&)>& fill) {
        SDL_Event event{};
        event.type = type;
        fill(event);
        _hand.Touch.Take(event, PictureArea::Whole(App::ScreenSize));
    };
    const auto press = [&](std::uint8_t button, std::uint32_t device) {
        take(SDL_MOUSEBUTTONDOWN, [&](SDL_Event& event) {
            event.button.button = button;
            event.button.which = device;
            event.button.x = 10;
        });
    };
    press(SDL_BUTTON_LEFT, 0);
    // Neither the right button nor the mouse events that SDL makes out of touches become fingers,
    // or a touch would count twice.
    press(SDL_BUTTON_RIGHT, 0);
    press(SDL_BUTTON_LEFT, SDL_TOUCH_MOUSEID);
    take(SDL_FINGERDOWN, [](SDL_Event& event) { event.tfinger.x = event.tfinger.y = 1; });
    take(SDL_MOUSEWHEEL, [](SDL_Event& event) {
        event.wheel.y = 2;
        event.wheel.mouseX = 99;
        event.wheel.mouseY = 199;
    });
    take(SDL_KEYUP, [](SDL_Event& event) { event.key.keysym.sym = SDLK_ESCAPE; });
    _frames.Run();
    ASSERT_EQ(Touch::Fingers().size(), 2);
    // SDL counts y from the top and the game from the bottom, at the centres of pixels: mouse (10,
    // 0) becomes (10.5, 1200 - 0.5), and wheel row 199 becomes 1000.5.
    EXPECT_EQ(Touch::Fingers()[0].Position, Vec2(10.5f, 1199.5f));
    EXPECT_EQ(Touch::Fingers()[1].Position, Vec2(599.5f, 0.5f));
    EXPECT_EQ(Touch::MouseWheel().Notches, 2);
    EXPECT_EQ(Touch::MouseWheel().Pointer, Vec2(99.5f, 1000.5f));
    EXPECT_TRUE(Touch::IsBackReleased());
    // Wheel and back key last a single frame, so a reader cannot act on them twice.
    _frames.Run();
    EXPECT_EQ(Touch::MouseWheel().Notches, 0);
    EXPECT_FALSE(Touch::IsBackReleased());
}

} // namespace
