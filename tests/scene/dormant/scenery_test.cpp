/*
 * Builds small scenes from JSON, runs their frames and checks how decorations, walkers, effects
 * and waits behave by position, visibility and time. The constructor registers the types and adds
 * a one-second digger figure that many of the tests share. Further content is added before Build,
 * because the scene refers to it by name. Hand, Machine, Box, Top and Way are used by path
 * although no test builds them, as they already stand on the stage. Expected values mostly follow
 * from the seconds passed to Run, so changing a clip's length or a speed shifts them.
 */
#include "animation/stage.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/drawing/surfaces/material.h"
#include "scene/dormant/effects/fire_wiggle.h"
#include "scene/dormant/effects/parabola_fly.h"
#include "scene/dormant/effects/small_effects.h"
#include "scene/dormant/floor.h"
#include "scene/dormant/motion/active_await_time_helper.h"
#include "scene/dormant/motion/animated_walker.h"
#include "scene/dormant/motion/animation_extensions.h"
#include "scene/dormant/motion/tween_object_facade.h"
#include "scene/dormant/view_objects.h"
#include "scene/floor.h"
#include "scene/views/production/phases/phase_decoration.h"

#include <glm/geometric.hpp>

#include <set>

using namespace Client;
using namespace Engine;

namespace {

// On the small stage of the timelines.
class DormantScenery : public Stage {
protected:
    // The types have to be known before a test calls Build, which names them in its JSON. Both
    // clips last 1 second, and the expected times below rest on that; idle loops, while dig ends.
    DormantScenery() {
        DescribeAmbient(Types);
        DescribeDormantScene(Types);
        Content.Add("bodies/stone.json", R"({"parts": [{"box": [1, 1, 1]}]})");
        Content.Add("rigs/digger.json",
            R"({"parts": {"body": {}}, "clips": {"idle": {"seconds": 1, "loop": true}, "dig": {"seconds": 1}}})");
        Content.Add("looks/digger.json", R"({"parts": {"body": {"body": "stone"}}})");
    }
    Vec3 At(std::string_view path) { return Place(path).Position(); }
    bool IsShown(std::string_view path) { return Place(path).Object().IsActive(); }

    // Tells the decorations on "Views" of a phase.
    void Tell(const std::function<void(IProductionVisualState&)>& call) {
        // Calls every decoration on the object, so one call takes them all into the same phase
        // together.
        for (const auto& view : Place("Views").Object().FindAll<IProductionVisualState>()) call(*view);
    }

    // Two components without brackets around them, to be spliced into a "with" list. What follows
    // must begin with a comma. In dig, Hit comes at 0.3 and Lift at 0.6 seconds.
    const std::string Digger = R"({"type": "Figure", "_rig": "digger", "_look": "digger"}, {"type": "ClipPlayer",
        "_events": [{"clip": "dig", "at": 0.3, "name": "Hit"}, {"clip": "dig", "at": 0.6, "name": "Lift"}]})";
};

TEST_F(DormantScenery, DecorationsFollowThePhasesOfTheWork) {
    Build(R"({"name": "Lamp", "with": [{"type": "MeshRenderer", "_mesh": "stone"}]},
        {"name": "Lid", "with": [{"type": "TweenPreset", "_to": [4, 0, 0], "_seconds": 4}]},
        {"name": "Wheel", "with": [{"type": "TweenPreset", "_to": [4, 0, 0], "_seconds": 4}]},
        {"name": "Annex", "active": false, "with": [{"type": "EnableNotifier"}, {"type": "ParticleSystem", "_playsAtOnce": false, "_loops": true}]},
        {"name": "Porter", "with": [)" +
          Digger +
          R"(, {"type": "AnimatedWalkerObjectFacade", "_parent": "..", "_animation": ".", "_walker": "../Hand"}]},
        {"name": "Views", "with": [
            {"type": "ProductionVisualTweenPresetObjects", "_tweens": ["../Lid"], "_resetOnPause": true},
            {"type": "ProductionVisualTweenAnimationObject", "_anim": "../Wheel"},
            {"type": "ProductionVisualParticleSystemObject", "_particleSystems": [
                {"_particleSystem": ["../Machine"], "InPrecycle": true},
                {"_particleSystem": ["../Annex"], "_enableNotifier": "../Annex", "InProduction": true}]},
            {"type": "ProductionVisualBezierWalkerObject", "_walker": "../Porter", "_inProduction": true},
            {"type": "ProductionVisualGameObjectEnablerObject", "_component": "../Lamp", "_activeOnBeginProduction": true}]})");
    Tell(&IProductionVisualState::BeginPrecycleBeforeLoad);
    Run(1);
    EXPECT_TRUE(Get<ParticleSystem>("Machine").IsEmitting());
    EXPECT_FALSE(Get<Renderer>("Lamp").IsEnabled());
    // In the precycle none of the three may have moved. They move towards positive x, so the sum
    // is 0 only if all stand still.
    EXPECT_EQ(At("Hand").x + At("Lid").x + At("Wheel").x, 0);

    Tell(&IProductionVisualState::EndPrecycle);
    Tell([](IProductionVisualState& view) { view.BeginProduction(5, 5); });
    // The annex was built inactive and is switched on after production began. Its particles must
    // start then, though the phase was announced while it was hidden.
    Place("Annex").Object().SetActive(true);
    Run(1);
    EXPECT_TRUE(Get<Renderer>("Lamp").IsEnabled());
    EXPECT_FALSE(Get<ParticleSystem>("Machine").IsEmitting());
    EXPECT_TRUE(Get<ParticleSystem>("Annex").IsEmitting());
    EXPECT_NEAR(At("Hand").x, 1, 0.1);
    EXPECT_GT(At("Lid").x, 0);

    Tell(&IProductionVisualState::EndProduction);
    Tell(&IProductionVisualState::BeginPostCycleBeforeUnload);
    // Read before more time passes, to show that the wheel stops where it is. The lid goes back to
    // 0 instead, because it has _resetOnPause. The check that the wheel is above 0 proves that it
    // had turned at all.
    const float wheel = At("Wheel").x;
    Run(0.5);
    EXPECT_EQ(At("Lid").x, 0);
    EXPECT_GT(wheel, 0);
    EXPECT_EQ(At("Wheel").x, wheel);
}

TEST_F(DormantScenery, AnAnimalKeepsToItsArea) {
    Build(R"({"name": "Pen", "at": [10, 0, 0], "with": [{"type": "AnimalRandomArea", "_size": [4, 2]}]},
        {"name": "Hen", "with": [{"type": "AnimalObject", "_playAtAwake": true, "_looped": true, "_loopDelay": 0}],
         "children": [{"name": "Body", "with": [{"type": "AnimalRandomAreaWalker", "_circleArea": "../../Pen", "_speed": 5}]}]})");
    float farthest = 0;
    for (int i = 0; i < 100; ++i) {
        Run(0.1);
        // Divides by half the size of the pen, 2 and 1, so that its edge lies at 1: a hen 1.8 from
        // the middle along x gives 0.9. The hen is built at the origin, which would give 10 / 2 =
        // 5, so its body must be in the pen from the first sample on.
        farthest = std::max(farthest, glm::length((At("Hen/Body") - At("Pen")) / Vec3(2, 1, 1)));
    }
    // Shows that the animal does wander and does not just stay in the middle.
    EXPECT_GT(farthest, 0.5f);
    EXPECT_LE(farthest, 1);
}

TEST_F(DormantScenery, SceneryMovesByItselfWhileItIsShown) {
    Content.Add("rigs/hoisting.json",
        R"({"parts": {"Flag": {}}, "clips": {"timeline": {"seconds": 1, "move": {"Flag": [[0, 0, 0, 0], [1, 0, 4, 0]]}}}})");
    // No check reads the vane without times. It is there so that the frames have to get through a
    // turn whose two durations are 0.
    Build(R"({"name": "Digger", "with": [)" + Digger + R"(,
            {"type": "RandomObjectAnimationComponent", "_animObj": ".", "_idleAnimName": "idle", "_actionAnimName": "dig", "_delayAfterSpawn": 1},
            {"type": "SkeletalEventActiveSpriteComponent", "_skeletonAnimation": ".", "_startEventName": "Hit", "_go": "../Box"}]},
        {"name": "Mast", "with": [{"type": "TimelinePlayer", "_timeline": "hoisting"}, {"type": "TimelineRandomViewObject", "_director": ".", "_timelines": ["hoisting"]}],
         "children": [{"name": "Flag"}]},
        {"name": "Shade", "with": [{"type": "ShadowProjection", "_parent": "../Mast/Flag", "_offset": [1, 2], "_useAbsoluteHeight": true}]},
        {"name": "Vane", "with": [{"type": "RotateAnimationSequence", "_transform": ".", "_target": [0, 90, 0]}]},
        {"name": "Vane without times", "with": [{"type": "RotateAnimationSequence", "_transform": ".", "_toTarget": 0, "_toInitial": 0}]})");
    // The digger waits 1 second and then digs, so Hit falls at 1.3 and the box is shown by now.
    // The flag rises 4 in a second and is 0.45 into its second round, at about 1.8.
    Run(1.45);
    EXPECT_TRUE(IsShown("Box"));
    EXPECT_NEAR(At("Mast/Flag").y, 2, 0.6) << "for the second time";
    // The offset goes to x and z, and the height stays 0 although the flag is up.
    EXPECT_EQ(At("Shade"), Vec3(1, 0, 2));
    EXPECT_NEAR(Place("Vane").Angles().y, 48, 5);

    // Switching the vane off must put it back to its first angle. By the next checks the dig,
    // which ended at about 2 seconds, has given way to idle and the box is hidden again.
    Place("Vane").Object().SetActive(false);
    Run(1);
    EXPECT_FALSE(IsShown("Box"));
    EXPECT_EQ(Get<ClipPlayer>("Digger").Clip(), "idle");
    EXPECT_EQ(Place("Vane").Angles().y, 0);
}

TEST_F(DormantScenery, WaitsFollowTheirSpeed) {
    Build(R"({"name": "Digger", "with": [)" + Digger + "]}");
    const Ref<ClipPlayer> digger = Get<ClipPlayer>("Digger");
    // Counts frames at 60 a second until the task ends. A wait that does not end stops at 600
    // frames and gives 10 seconds, which fails the comparison instead of hanging the test.
    const auto secondsOf = [&](Task<> wait) {
        int frames = 0;
        for (; !wait.HasEnded() && frames < 600; ++frames) Frames.Run();
        return frames / 60.0;
    };
    digger->Speed = 2;
    // At speed 2 the clip is over in 0.5 seconds. This wait takes its plain length of 1 all the
    // same, while the next two divide by the speed.
    EXPECT_NEAR(secondsOf(AnimationExtensions::PlayOnceAsync(digger, "dig", {})), 1, 0.05);
    EXPECT_NEAR(secondsOf(AnimationExtensions::PlayOnceWithTimeScaleAsync(digger, "dig", {})), 0.5, 0.05);
    EXPECT_NEAR(secondsOf(AnimationExtensions::PlayAndAwaitOnceAsync(digger, "dig", {})), 0.5, 0.05);

    // Played without a loop, so that it has an end for idle to follow.
    digger->Play("dig", false);
    EXPECT_NEAR(secondsOf(AnimationExtensions::SetAnimationAfterCurrentAsync(digger, "idle", true, {})), 1, 0.05);
    EXPECT_EQ(digger->Clip(), "idle");

    ActiveAwaitTimeHelper helper;
    const Task<> wait = helper.AwaitTimeWithTimeScaleAsync(10, 2, {});
    Run(2);
    // In 2 seconds at scale 2, 4 of the 10 are used up. The other 6 at scale 4 take 1.5 seconds.
    helper.TimeScaleChanged(4);
    EXPECT_NEAR(secondsOf(wait), 1.5, 0.05);
}

TEST_F(DormantScenery, AFlatWalkerFacesItsWayAndCanLeaveIt) {
    Build(R"({"name": "Porter", "with": [)" + Digger + R"(,
        {"type": "AnimatedWalkerObjectFacade", "_parent": "../Top", "_animation": ".", "_walker": "../Hand", "_mirrorAnimation": true}]})");
    auto& porter = Get<AnimatedWalkerObjectFacade>("Porter");
    // Mirrored means turned half round: the figure's own right then points to negative x.
    const auto isMirrored = [&] { return (porter.Tm().LocalRotation() * Vec3(1, 0, 0)).x < 0; };
    porter.SetIsFlipped(true);
    porter.SetParentToRoot();
    porter.WalkerReset();
    porter.Enable(true);
    Run(1);
    EXPECT_NEAR(porter.Tm().Position().x, 1, 0.1);
    EXPECT_TRUE(isMirrored());
    porter.Enable(false);
    // The flip set above is still in force, and together with a direction to the left the two
    // cancel out.
    porter.SetDirection({-5, 0, 0});
    EXPECT_FALSE(isMirrored());

    porter.ResetParent();
    const Task<> way = porter.MoveToPosAsync({0, 10, 4}, 4, {});
    Run(0.5);
    // A steady pace of 4 would have brought it to 2 by now. The 0.5 fits a cubic start: 4 * 0.5 *
    // 0.5 * 0.5.
    EXPECT_NEAR(porter.Tm().Position().z, 0.5, 0.1) << "it sets off slowly";
    Run(0.6);
    EXPECT_TRUE(way.HasEnded());
}

TEST_F(DormantScenery, AFigureChangesItsSkinUnlessItShallKeepIt) {
    Content.Add("bodies/rock.json", R"({"parts": [{"box": [3, 3, 3]}]})");
    Content.Add("looks/giant.json", R"({"parts": {"body": {"body": "rock"}}})");
    Build(R"({"name": "Vain", "with": [)" + Digger +
          R"(, {"type": "AutomationManagerChangeSkinObject", "_animObj": "."}]},
        {"name": "Plain", "with": [)" +
          Digger + R"(, {"type": "AutomationManagerChangeSkinObject", "_animObj": ".", "_doNotChangeSkin": true}]})");
    for (const char* name : {"Vain", "Plain"}) Get<AutomationManagerChangeSkinObject>(name).SetSkin("giant");
    // The rock is three times as wide as the stone. The ratio is 3 if only Vain changes and 1 if
    // both or neither do, so a limit of 2 tells these cases apart.
    EXPECT_GT(Get<Figure>("Vain").Bounds().Max.x, 2 * Get<Figure>("Plain").Bounds().Max.x);
}

TEST_F(DormantScenery, ALampSwellsAndFadesAndIsDarkWhenSwitchedOff) {
    Content.Add("materials/lamp.json", R"({"shader": "glow"})");
    Build(R"({"name": "Lamp", "with": [{"type": "SpriteRenderer", "_material": "lamp"},
        {"type": "FrankensteinSpireMaterialAnimation", "_renderer": ".", "_speed": 3.14}]})");
    auto& lamp = Get<FrankensteinSpireMaterialAnimation>("Lamp");
    lamp.SetColor({1, 0, 0, 1});
    EXPECT_EQ(lamp.Material().ColorOf("_AnimVector0").G, 0);
    // The seconds add up to 0.5, 1.5 and 2. The values fit (1 + sin(3.14 * t)) / 2, which gives 1,
    // 0 and 0.5 there.
    for (const auto& [seconds, lit] : {std::pair(0.5, 1.0), {1, 0}, {0.5, 0.5}}) {
        Run(seconds);
        EXPECT_NEAR(lamp.Material().NumberOf("_AnimTime"), lit, 0.06);
    }
    lamp.SetEnabled(false);
    // No frame runs in between, so switching off has to write the 0 itself.
    EXPECT_EQ(lamp.Material().NumberOf("_AnimTime"), 0);
}

TEST_F(DormantScenery, AFireDiesDownAndFlaresUp) {
    // The particle system does not play by itself, so the fire burns only if PlayParticleOnEnable
    // starts it.
    Build(
        R"({"name": "Fire", "with": [{"type": "ParticleSystem", "_playsAtOnce": false, "_loops": true}, {"type": "FireWiggle"},
        {"type": "PlayParticleOnEnable", "_particleSystems": ["."]},
        {"type": "ChangeFireWiggleLifeTime", "_fireWiggle": ["."], "_newLifeTime": 2, "_newLifeTimeStateTime": 2, "_defaultStateTime": 20}]})");
    const ParticleSystem& fire = Get<ParticleSystem>("Fire");
    Run(1.9);
    EXPECT_TRUE(fire.IsEmitting());
    EXPECT_NEAR(fire.Multipliers.Life, 2, 0.1);
    std::set<float> rates;
    // Gathers the rates of 6 seconds. The set is sorted, so its first and last entries are the
    // lowest and the highest.
    for (int i = 0; i < 360; ++i, Frames.Run()) rates.insert(fire.Multipliers.Rate);
    EXPECT_NEAR(*rates.begin(), 0.42, 0.01);
    EXPECT_FLOAT_EQ(*rates.rbegin(), 1.1f);
    EXPECT_NEAR(fire.Multipliers.Life, 1, 0.15);
}

TEST_F(DormantScenery, AThrowBeginsAnewAndIsSeenUntilItLands) {
    Build(R"({"name": "Ball"}, {"name": "Throw", "with": [
        {"type": "ParabolaFlyComponent", "_start": "../Way/A", "_end": "../Way/C", "_movableObject": "../Ball", "_height": 3}]})");
    auto& flight = Get<ParabolaFlyComponent>("Throw");
    EXPECT_FALSE(IsShown("Ball"));
    for (int i = 0; i < 2; ++i) {
        // The second round starts while the ball is at its highest. If the throw did not begin
        // anew, the ball would be landing half a second later and not be at 3 again.
        flight.PlayAsync().Forget();
        Run(0.5);
        EXPECT_NEAR(At("Ball").y, 3, 0.1);
    }
    // With false the throw is not broken off: the ball stays in sight, lands at x = 4 and is
    // hidden then.
    flight.Stop(false);
    EXPECT_TRUE(IsShown("Ball"));
    Run(0.6);
    EXPECT_EQ(At("Ball").x, 4);
    EXPECT_FALSE(IsShown("Ball") || flight.IsPlaying());
}

TEST_F(DormantScenery, TweensArePlayedAndPutBackTogether) {
    Build(
        R"({"name": "Lid", "at": [1, 0, 0], "with": [{"type": "TweenPreset", "_to": [4, 0, 0]}, {"type": "TweenObjectFacade", "_tweens": ["."]}]})");
    auto& lid = Get<TweenObjectFacade>("Lid");
    lid.PlayTweens();
    Run(0.5);
    EXPECT_GT(At("Lid").x, 2);
    // Stopped before the position is reset, or the running tween would carry the lid off again.
    // The half second afterwards proves that none is still at work.
    lid.StopTweens();
    lid.ResetPos();
    Run(0.5);
    EXPECT_EQ(At("Lid").x, 1);
}

} // namespace
