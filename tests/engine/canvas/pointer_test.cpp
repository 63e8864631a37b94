/*
 * Touches the screen with pretend fingers and checks which objects hear of it, and in what order.
 * Small behaviours and the buttons' click subscriptions write what they are told into one shared
 * list, which a test reads and empties through Told. The usual order is to load a scene, call
 * ListenToButtons, move the fingers, run frames so that the input is handled, and then compare the
 * list.
 */
#include "engine/canvas/input/button.h"
#include "engine/input/touch_input.h"
#include "engine/scene/behaviour_type.h"
#include "harness/screen_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The behaviours are built from the type names in the JSON and get no link to the test, so they
// write to a global.
std::vector<std::string> told; // "card up"

struct Listener : Behaviour {
    void Tell(const char* what) { told.push_back(Object().Name() + " " + what); }
};
// Tells of the four pointer events but not of clicks, which come from Button, so an object can
// carry both and show how they interleave.
struct Handle : Listener, IPointerDown, IPointerUp, IPointerEnter, IPointerExit {
    void OnPointerDown(const Finger&) override { Tell("down"); }
    void OnPointerUp(const Finger&) override { Tell("up"); }
    void OnPointerEnter(const Finger&) override { Tell("enter"); }
    void OnPointerExit(const Finger&) override { Tell("exit"); }
};
// Handles the press and nothing else, which leaves the other events to an object further up.
struct Bell : Listener, IPointerDown {
    void OnPointerDown(const Finger&) override { Tell("rings"); }
};
// Tells the phases of a drag apart: the first call is "held", the last "left" and those between
// are "dragged".
struct Belt : Listener, IPointerDrag {
    void OnPointerDrag(const Finger& finger) override {
        Tell(finger.Phase == FingerPhase::Began ? "held" : finger.Phase == FingerPhase::Ended ? "left" : "dragged");
    }
};

class PointerTest : public ScreenTest {
protected:
    PointerTest() {
        // The types must be known before a Load names them. The JSON uses the part after the dot.
        BehaviourType<Handle>(Types, "Test.Handle");
        BehaviourType<Bell>(Types, "Test.Bell");
        BehaviourType<Belt>(Types, "Test.Belt");
        // The list outlives a single test, so it has to start empty.
        told.clear();
    }

    // Each button tells of its clicks.
    void ListenToButtons() {
        // Finds the buttons that exist at this moment, so it has to be called after Load.
        for (const Ref<Button>& button : Scenes::FindAll<Button>()) {
            // The lambda holds its own copy of the Ref, since the one in the loop is gone by the
            // time of a click. The subscriptions are kept for as long as the test runs.
            _clicks.push_back(
                button->OnClick.Subscribe([button] { told.push_back(button->Object().Name() + " click"); }));
        }
    }

    // Takes the lines out, so that the next check sees just what has come since.
    std::vector<std::string> Told() { return std::exchange(told, {}); }

private:
    std::vector<Subscription> _clicks;
};

const std::string Image = R"("with": [{"type": "Image"}])";

TEST_F(PointerTest, TheTopmostGraphicThatTakesInputIsHit) {
    Load(R"({"name": "window", "rect": {"size": [400, 400]}, )" + Image + R"(, "children": [
                {"name": "title", "rect": {"size": [400, 100]}, "with": [{"type": "Label", "_text": "Title"}]},
                {"name": "hidden", "active": false, )" +
             Image + R"(},
                {"name": "area", "rect": {"size": [400, 200]}, "with": [{"type": "EmptyGraphic"}]}]},
            {"name": "raised", "rect": {"size": [50, 50]}, "with": [{"type": "Canvas", "_order": 1}, {"type": "Image"}]},
            {"name": "last", "rect": {"size": [50, 50]}, )" +
             Image + R"(},
            {"name": "glass", "rect": {"size": [400, 400]}, "with": [{"type": "Image", "_takesInput": false}]})",
        R"({"name": "Camera", "at": [0, 0, -10], "with": [{"type": "Camera", "_isMain": true, "_size": 3118}]},
           {"name": "bubble", "rect": {"size": [1000, 1000]}, "with": [{"type": "Canvas", "_order": 9}, {"type": "Image"}]})");
    // The label, the inactive image and the glass are passed over. A canvas with a higher order
    // comes first, then later siblings and children before what they lie on. The bubble comes last
    // in spite of its order of 9, because it belongs to the scene and not to the UI.
    EXPECT_THAT(HitsAt({720, 1559}), ElementsAre("raised", "last", "area", "window", "bubble"));
    EXPECT_THAT(HitsAt({720, 1700}), ElementsAre("window", "bubble"));
    // The window's left edge is at 720 - 200 = 520. The bubble reaches further, as it is 500
    // pixels wide at two units a pixel.
    EXPECT_THAT(HitsAt({519.9f, 1559}), ElementsAre("bubble"));
    EXPECT_THAT(HitsAt({520.1f, 1559}), ElementsAre("area", "window", "bubble"));

    Find<Graphic>("last")->Tm().SetSiblingIndex(0);
    EXPECT_THAT(HitsAt({720, 1559}), ElementsAre("raised", "area", "window", "last", "bubble"));
    // Without its camera the whole UI can no longer be hit.
    Find<Camera>("UICamera")->SetEnabled(false);
    EXPECT_THAT(HitsAt({720, 1559}), ElementsAre("bubble"));
}

TEST_F(PointerTest, EventsGoToTheNearestObjectThatHandlesThem) {
    Load(
        R"({"name": "button", "rect": {"size": [400, 400]}, "with": [{"type": "Image"}, {"type": "Button"}, {"type": "Handle"}], "children": [
                {"name": "icon", "rect": {"size": [100, 100]}, "with": [{"type": "Image"}, {"type": "Bell"}]}]})");
    ListenToButtons();
    // This point is 120 left of the middle, outside the icon but still on the button.
    Hand.Tap({600, 1559});
    EXPECT_THAT(Told(), ElementsAre("button down", "button up", "button click"));
    Hand.Tap("/UI/button/icon");
    // The way up is searched anew for each kind of event. The icon's Bell takes the press, so the
    // button's Handle does not hear of it, but the lift and the click find nobody on the icon and
    // go on to the button.
    EXPECT_THAT(Told(), ElementsAre("icon rings", "button up", "button click"));

    // This stops the click alone; other behaviours on the same object still hear of the finger.
    Find<Button>("button")->Interactable = false;
    Hand.Tap({600, 1559});
    EXPECT_THAT(Told(), ElementsAre("button down", "button up"));
}

TEST_F(PointerTest, AClickNeedsTheLiftWhereItBegan) {
    Load(
        R"({"name": "a", "rect": {"size": [200, 200]}, "with": [{"type": "Image"}, {"type": "Button"}, {"type": "Handle"}]},
            {"name": "b", "rect": {"size": [200, 200], "pos": [200, 0]}, "with": [{"type": "Image"}, {"type": "Button"}]})");
    ListenToButtons();
    const Vec2 a(720, 1559), b(920, 1559);
    Hand.Drag(a, b, 1);
    Hand.Touch.Lift(0);
    Frames.Run();
    // The lift is told to the object that was pressed, even though the finger is over b by then.
    // Neither button counts it as a click.
    EXPECT_THAT(Told(), ElementsAre("a down", "a exit", "a up"));

    Hand.Drag(a, b, 1);
    Hand.Touch.Move(0, a);
    Frames.Run();
    Hand.Touch.Lift(0);
    Frames.Run();
    // Leaving does not spoil the click for good: the finger came back before it lifted.
    EXPECT_THAT(Told(), ElementsAre("a down", "a exit", "a enter", "a up", "a click"));

    Hand.Touch.Press(0, a);
    Frames.Run();
    // An object that is switched off under the finger hears neither the lift nor a click.
    Find<Button>("a")->Object().SetActive(false);
    Hand.Touch.Lift(0);
    Frames.Run();
    EXPECT_THAT(Told(), ElementsAre("a down"));
}

TEST_F(PointerTest, FingersThatLiftTogetherClickOnce) {
    Load(
        R"({"name": "a", "rect": {"size": [200, 200]}, "with": [{"type": "Image"}, {"type": "Button"}]},
            {"name": "b", "rect": {"size": [200, 200], "pos": [200, 0]}, "with": [{"type": "Image"}, {"type": "Button"}]})");
    ListenToButtons();
    Hand.Touch.Press(1, {720, 1559});
    Hand.Touch.Press(2, {920, 1559});
    Frames.Run();
    Hand.Touch.Lift(1);
    Hand.Touch.Lift(2);
    Frames.Run();
    // Both lifts fall into one frame, and the click of the first finger is the one that counts.
    EXPECT_THAT(Told(), ElementsAre("a click"));
}

TEST_F(PointerTest, WhatIsDraggedTakesTheFingerOver) {
    Load(
        R"({"name": "belt", "rect": {"size": [1000, 1000]}, "with": [{"type": "Image"}, {"type": "Belt"}], "children": [
                {"name": "a", "rect": {"size": [900, 900]}, "with": [{"type": "Image"}, {"type": "Button"}, {"type": "Handle"}]}]})");
    ListenToButtons();
    Hand.Drag({720, 1559}, {720, 1600}, 1); // a trembling thumb
    Hand.Touch.Lift(0);
    Frames.Run();
    // The belt hears of the press at once, but 41 pixels are too few for a drag. The button keeps
    // the finger and gets its click, and the belt is told no end.
    EXPECT_THAT(Told(), ElementsAre("a down", "belt held", "a up", "a click"));
    Hand.Drag({720, 1559}, {720, 1659}, 2);
    Hand.Touch.Lift(0);
    Frames.Run();
    // After 100 pixels the belt takes over. The button gets its lift early, before the first
    // "dragged", and no click follows.
    EXPECT_THAT(Told(), ElementsAre("a down", "belt held", "a up", "belt dragged", "belt left"));
}

TEST_F(PointerTest, WhatACanvasTakesDoesNotReachTheScene) {
    Load(R"({"name": "window", "rect": {"anchor": "bottom", "size": [1440, 1000]}, )" + Image + "}",
        R"({"name": "Camera", "at": [0, 0, -10], "with": [{"type": "Camera", "_isMain": true, "_size": 1559}, {"type": "TouchInput"}]},
           {"name": "ground", "scale": 9999, "with": [{"type": "BoxCollider"}]},
           {"name": "bubble", "at": [0, 1000, 0], "rect": {"size": [200, 200]}, "with": [{"type": "Canvas"}, {"type": "Image"}, {"type": "Button"}]})");
    ListenToButtons();
    const auto tapped =
        Find<TouchInput>("Camera")->Tapped.Subscribe([](Vec2, const auto&) { told.push_back("ground"); });
    // The window covers the lowest 1000 pixels, so this tap stays with it although the ground lies
    // behind.
    Hand.Tap({720, 900});
    EXPECT_THAT(Told(), IsEmpty());
    // The camera shows one unit a pixel, so the bubble, 1000 units above the middle, is at 1559 +
    // 1000.
    Hand.Tap({720, 2559});
    EXPECT_THAT(Told(), ElementsAre("bubble click"));
    Hand.Tap({720, 1559});
    EXPECT_THAT(Told(), ElementsAre("ground"));

    // The finger ends 90 pixels higher, still on the bubble, whose edge is 100 from its centre. It
    // has moved too far for a click all the same.
    Hand.Drag({720, 2559}, {720, 2649}, 1);
    EXPECT_FALSE(Touch::Fingers()[0].BeganOverUI) << "who drags from a sign moves the island";
    Hand.Lift();
    EXPECT_THAT(Told(), IsEmpty());

    Hand.Press({720, 1559}); // and a window comes up under the finger
    // At 4000 high the window now lies under the finger. The lift counts neither as a tap on the
    // ground nor as one on the window.
    Find<Graphic>("window")->Rect().SetSize({1440, 4000});
    Hand.Lift();
    EXPECT_THAT(Told(), IsEmpty());
}

} // namespace
