/*
 * Tests two buttons that repeat an action while held, by pressing them with a simulated hand and
 * counting the events they raise as frames run. The plain one lets go when the finger slides off;
 * the single one holds on, and also raises rarer pulses that drive an animation and particles.
 * Both share one counter of holds, so a test presses one at a time and resets the counter between
 * measurements.
 */
#include "engine/drawing/renderers/particle_system.h"
#include "ui/controls_fixture.h"
#include "ui/dormant/buttons.h"

using namespace Engine;

namespace {

class HolderButtonTest : public ControlsTest {
protected:
    HolderButtonTest() {
        Load(
            R"({"name": "Plain", "rect": {"pos": [0, 400]}, "with": [{"type": "Image"}, {"type": "HolderButton", "_onDisabled": "/UI/Sorry"}]},
            {"name": "Sorry", "active": false},
            {"name": "Single", "with": [{"type": "Image"},
                {"type": "HolderButtonSingle", "_pulseCooldown": 0.5, "_activeWithButtonInteractable": ["Arrow"]},
                {"type": "UIButtonAnimation", "_press": "Sink", "_release": "Rise"},
                {"type": "UIButtonHolderAnimation", "_holderButton": ".", "_pulse": "Hold"},
                {"type": "UIButtonHolderPlayParticles", "_holderButton": ".", "_particleSystem": ["Sparks"]},
                {"type": "UIMaterialReplace", "_objects": [{"root": "."}], "_material": "greyed-out"}],
             "children": [{"name": "_content"}, {"name": "Arrow"},
                {"name": "Sparks", "with": [{"type": "ParticleSystem", "_playsAtOnce": false}]}]})");
        Plain = Find<HolderButton>("Plain");
        Single = Find<HolderButtonSingle>("Single");
        _heard.push_back(Plain->Hold.Subscribe([this] { ++Holds; }));
        _heard.push_back(Single->Hold.Subscribe([this] { ++Holds; }));
        _heard.push_back(Single->HoldWithCooldown.Subscribe([this] { ++Pulses; }));
    }

    // Counts only the holds of this stretch, since the counter starts again from zero.
    int HoldsIn(double seconds) {
        Holds = 0;
        Run(seconds);
        return Holds;
    }

    Ref<HolderButton> Plain;
    Ref<HolderButtonSingle> Single;
    int Holds = 0, Pulses = 0;

private:
    // Keeps the subscriptions for as long as the fixture lives.
    std::vector<Subscription> _heard;
};

TEST_F(HolderButtonTest, ItRepeatsEverFaster) {
    for (const char* name : {"Plain", "Single"}) {
        Holds = 0;
        Hand.Press(name);
        Frames.Run(11);
        // A second finger lands amid the wait. If it restarted the hold, the second repeat would
        // not come on the 23rd frame.
        Hand.Touch.Press(1, TouchTarget(name).Point()); // changes nothing
        Frames.Run(11);
        EXPECT_EQ(Holds, 1);
        Frames.Run();
        EXPECT_EQ(Holds, 2);
        EXPECT_EQ(HoldsIn(0.5), 5);
        Run(3);
        // By now the rate has grown to 25 a second, one hold every 0.04 s.
        EXPECT_EQ(HoldsIn(1), 25);
        Holds = 0;
        // A single frame of 0.2 s has to make up for all the holds due in it: 0.2 × 25 = 5.
        Frames.Run(1, 0.2);
        EXPECT_EQ(Holds, 5);
        Hand.Touch.Lift(1);
        Hand.Lift();
        EXPECT_EQ(HoldsIn(1), 0);
    }
}

TEST_F(HolderButtonTest, OnlyThePlainOneStopsWhenTheFingerSlidesOff) {
    for (const auto& [name, goesOn] : {std::pair("Plain", false), {"Single", true}}) {
        Hand.Drag(name, Vec2(10, 10), 2);
        EXPECT_EQ(HoldsIn(1) > 0, goesOn);
        Hand.Lift();
    }
}

TEST_F(HolderButtonTest, AHoldDoesNotOutliveHiding) {
    for (const char* name : {"Plain", "Single"}) {
        Hand.Press(name);
        RectOf(name).Object().SetActive(false);
        // The finger lifts while the button is hidden, so the hiding itself must have ended the
        // hold.
        Hand.Lift();
        RectOf(name).Object().SetActive(true);
        EXPECT_EQ(HoldsIn(1), 0);
    }
}

TEST_F(HolderButtonTest, NothingIsBoughtAfterTheMoneyHasRunOut) {
    Hand.Press("Plain");
    Run(4);
    // The subscriber disables the button during the first hold. At full speed a frame of 0.3 s
    // would have room for about seven, so the button has to check again before each one.
    const Subscription last = Plain->Hold.Subscribe([&] { Plain->SetInteractable(false); });
    Holds = 0;
    Frames.Run(1, 0.3);
    EXPECT_EQ(Holds, 1);
    // Disabling swaps the button for the object named in its "_onDisabled".
    EXPECT_FALSE(IsShown("Plain"));
    EXPECT_TRUE(IsShown("Sorry"));
}

TEST_F(HolderButtonTest, PulsesAreFewerAndCanBeSeen) {
    Hand.Press("Single");
    Run(0.05);
    EXPECT_GT(RectOf("_content").LocalScale().x, 1);
    EXPECT_TRUE(Find<ParticleSystem>("Sparks")->IsEmitting());
    Run(1.9);
    // With a cooldown of 0.5 s, the 1.95 s since the press have room for four pulses, the first at
    // the start.
    EXPECT_EQ(Pulses, 4);
    EXPECT_EQ(RectOf("_content").AnchoredPosition().y, -12);

    // Setting the value it already has must not break off the hold.
    Single->SetInteractable(true); // no change
    EXPECT_GT(HoldsIn(0.2), 0);
    Single->SetInteractable(false);
    EXPECT_EQ(HoldsIn(1), 0);
    // Disabling in the middle of a hold also brings the content back up from -12, though the
    // finger is still down.
    EXPECT_EQ(RectOf("_content").AnchoredPosition().y, 0);
    EXPECT_FALSE(IsShown("Arrow"));
    EXPECT_TRUE(Find<UIMaterialReplace>("Single")->IsReplaced());
}

} // namespace
