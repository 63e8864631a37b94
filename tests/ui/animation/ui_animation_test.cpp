/*
 * Tests animations that are looked up by name or built in place, then played on a single image
 * box. An animation creates an instance for the box; the instance starts, stops or finishes the
 * play, and the task from PlayAsync tells whoever waits how it ended. The last test needs no box
 * and checks the easing curves by themselves.
 */
#include "engine/canvas/graphics/image.h"
#include "ui/animation/animation_kinds.h"
#include "ui/animation/ui_animator_settings.h"
#include "ui/animation/ui_globals.h"
#include "ui/controls_fixture.h"
#include "ui/dormant/anim_ext.h"

using namespace Engine;

namespace {

class UIAnimationTest : public ControlsTest {
protected:
    UIAnimationTest() { Load(R"({"name": "Box", "rect": {"pos": [5, 5]}, "with": [{"type": "Image"}]})"); }
    static RectTransform& Box() { return RectOf("Box"); }
    static UIAnimationInstance Play(const char* name) { return UIAnimatorSettings::Find(name)->CreateAnimation(Box()); }
};

TEST_F(UIAnimationTest, NamesAreFoundWhateverTheirCase) {
    const auto press = UIAnimatorSettings::Find("Press");
    EXPECT_TRUE(press);
    EXPECT_EQ(UIAnimatorSettings::Find("pRESS"), press);
    EXPECT_FALSE(UIAnimatorSettings::Find("<none>"));
    EXPECT_FALSE(UIAnimatorSettings::Find("Wobble"));
    EXPECT_EQ(std::exchange(Errors.Lines, {}), std::vector<std::string>{"[UI] There is no animation 'Wobble'"});
}

TEST_F(UIAnimationTest, APlayTakesItsDelayAndAllLoopsInRealTime) {
    Animations::Rotate wag;
    wag.By = {0, 0, 20};
    wag.Vibrato = 1;
    wag.StartDelay = 0.1f;
    wag.NumberOfLoops = 2;
    // With game time standing still, any movement below proves that the play runs on real time.
    Clock::SetTimeScale(0);
    UIAnimationInstance instance = wag.CreateAnimation(Box());
    const Task<> play = instance.PlayAsync();
    EXPECT_TRUE(instance.IsPlaying());
    Frames.Run(14);
    EXPECT_GT(Box().LocalAngles().z, 5);
    // After 14 + 21 = 35 frames the play is still going; the 36th ends it, with the box turned
    // back to where it began.
    Frames.Run(21);
    EXPECT_FALSE(play.HasEnded());
    Frames.Run();
    ASSERT_TRUE(play.HasEnded());
    EXPECT_NO_THROW(play.Result());
    EXPECT_FALSE(instance.IsPlaying());
    EXPECT_EQ(Box().LocalAngles().z, 0);
}

TEST_F(UIAnimationTest, AStopRewindsAndCancelsTheWait) {
    UIAnimationInstance fade = Play("ShadeIn"), scale = Play("WindowOut");
    const Task<> play = fade.PlayAsync();
    Frames.Run(5);
    EXPECT_GT(Find<Image>("Box")->Color().A, 0);
    // The fade is stopped twice, as a second stop must do no harm.
    for (UIAnimationInstance* instance : {&fade, &scale, &fade}) instance->Stop();
    EXPECT_FALSE(play.HasEnded()); // nobody's code runs inside a stop
    Run(1);
    // The waiting task learns of the stop only when frames run again, and then by an exception,
    // unlike a play that reaches its end.
    EXPECT_THROW(play.Result(), Cancelled);
    EXPECT_EQ(Find<Image>("Box")->Color().A, 0);
    EXPECT_EQ(Box().LocalScale(), Vec3(1));
}

TEST_F(UIAnimationTest, FinishingLeavesWhatTheEndWould) {
    const auto look = [] {
        return std::tuple(Box().LocalScale(), Box().AnchoredPosition(), Find<Image>("Box")->Color().A);
    };
    for (const std::string& name : Assets::Get<UIAnimatorSettings>("UIAnimatorSettings")->AnimationNames()) {
        // Both rounds start from the same full-screen layout. Otherwise the second would begin
        // where the first left the box, and the comparison would mean little.
        AnimExt::FullScreen(Box(), true);
        Play(name.c_str());
        Run(2.5);
        const auto [scale, position, opacity] = look();

        AnimExt::FullScreen(Box(), true);
        UIAnimationInstance instance = Play(name.c_str());
        // Two frames in, Finish has to jump to the values that the first round reached by playing
        // for 2.5 seconds.
        Frames.Run(2);
        instance.Finish();
        Frames.Run();
        EXPECT_LT(glm::distance(std::get<0>(look()), scale), 1e-5) << name;
        EXPECT_EQ(std::get<1>(look()), position) << name;
        EXPECT_NEAR(std::get<2>(look()), opacity, 1e-5) << name;
    }
}

TEST_F(UIAnimationTest, AWaitEndsWhenItsObjectGoes) {
    UIAnimationInstance instance = Play("WindowIn");
    const Task<> play = instance.PlayAsync();
    DestroyNow(Box().Object());
    Frames.Run(2);
    EXPECT_TRUE(play.HasEnded());
    // The box is gone by now; finishing an instance that has outlived its object must still be
    // harmless.
    instance.Finish();
}

TEST_F(UIAnimationTest, OnlyButtonsHavePresets) {
    const auto globals = Assets::Get<UIGlobals>(UIGlobals::AssetName);
    const UIAnimations& presets = globals->Animations;
    EXPECT_EQ(presets.Get(UIAnimationType::None), nullptr);
    // The preset is handed out by address, not as a copy. A type without one throws, while None
    // gives null.
    EXPECT_EQ(presets.Get(UIAnimationType::ScaleDownButton), &presets.ScaleDownButton);
    EXPECT_LT(presets.ScaleDownButton.MaxScale, 1);
    EXPECT_THROW(presets.Get(UIAnimationType::FadeInView), OutOfRangeError);
}

TEST(EaseTest, ThoseThatLeaveTheWayStillGoFromStartToEndWithoutAJump) {
    for (int i = int(Ease::InBack); i <= int(Ease::InOutBounce); ++i) {
        EXPECT_NEAR(Eased(Ease(i), 0), 0, 1e-5) << i;
        EXPECT_NEAR(Eased(Ease(i), 1), 1, 1e-5) << i;
        // Neighbouring samples may differ by 0.03 at most. The bound on t keeps t + 0.001 from
        // passing 1.
        for (float t = 0; t < 0.998f; t += 0.001f)
            ASSERT_NEAR(Eased(Ease(i), t), Eased(Ease(i), t + 0.001f), 0.03) << i;
    }
    // OutBack overshoots to about 1.1 before it settles, and OutBounce is at the bottom of its
    // first rebound, 0.75, at 6/11.
    EXPECT_NEAR(Eased(Ease::OutBack, 0.58f), 1.1, 0.01);
    EXPECT_NEAR(Eased(Ease::OutBounce, 6.f / 11), 0.75, 0.001);
}

} // namespace
