#include "animation/stage.h"
#include "engine/drawing/surfaces/material.h"
#include "scene/ambient/animals/animal_object.h"
#include "scene/floor.h"
#include "scene/views/production/phases/color_view.h"

using namespace Client;
using namespace Engine;

namespace {

// On the small stage of the timelines.
class Ambient : public Stage {
protected:
    Ambient() {
        DescribeAmbient(Types);
        ProductionVisualColorObject::Describe(Types);
    }
};

TEST_F(Ambient, AnAnimalWithoutAnIdleIsSeenOnlyWhileItWalks) {
    Build(
        R"({"name": "Hare", "with": [{"type": "AnimalObject", "_playAtAwake": true, "_looped": true, "_loopDelay": 1}], "children": [
        {"name": "Body", "with": [{"type": "SplineWalker", "_spline": "../../Way", "_speed": 4}, {"type": "AnimalSplineWalker", "_walker": "."}]}]})");
    const auto isShown = [&] { return Place("Hare/Body").Object().IsActive(); };
    for (int pass = 0; pass < 2; ++pass) {
        Run(0.5);
        EXPECT_FALSE(isShown());
        Run(1);
        EXPECT_TRUE(isShown());
        EXPECT_NEAR(Place("Hare/Body").Position().x, 2, 0.5);
        Run(0.5);
    }
    Get<AnimalObject>("Hare").StopAsync({}).Forget();
    Run(1.5);
    EXPECT_FALSE(isShown());
}

TEST_F(Ambient, AnAnimalWalksAlongItsLinksAndStaysWhereNoneBegins) {
    Build(R"({"name": "Stone", "with": [{"type": "NodeLink", "_end": "../Reef"}]}, {"name": "Reef", "at": [3, 0, 0]},
        {"name": "Crab", "with": [{"type": "AnimalObject", "_playAtAwake": true, "_looped": true, "_loopDelay": 0}],
         "children": [{"name": "Body", "with": [
            {"type": "AnimalTargetWalker", "_targetPoints": ["../../Stone", "../../Reef"], "_randomTargetAtStart": false}]}]},
        {"name": "Asleep", "with": [{"type": "AnimalObject"}], "children": [{"name": "Body", "with": [{"type": "AnimalAnimator"}]}]})");
    Run(10);
    EXPECT_EQ(Place("Crab/Body").Position(), Place("Reef").Position());
    EXPECT_FALSE(Place("Asleep/Body").Object().IsActive());
}

TEST_F(Ambient, ALampFollowsThePhasesOfTheWork) {
    Content.Add("bodies/stone.json", R"({"parts": [{"box": [1, 1, 1]}]})");
    Build(
        R"({"name": "Lamp", "with": [{"type": "MeshRenderer", "_mesh": "stone"}, {"type": "ProductionVisualColorObject", "_colorInfos": [
        {"_renderer": ".", "_idleColor": "#000000", "_precycleColor": "#0000FF", "_inProductionColor": "#FF0000"}]}]})");
    const auto color = [&] { return Get<Renderer>("Lamp").OwnMaterial().ColorOf("_Color"); };
    auto& lamp = Get<ProductionVisualColorObject>("Lamp");
    EXPECT_EQ(color().B, 0);
    lamp.BeginProduction(5, 5);
    Run(1);
    EXPECT_GT(color().R, 0.9f);
    lamp.BeginPostCycleBeforeUnload();
    Run(0.9);
    EXPECT_EQ(color().B, 0) << "the crew may only be late";
    lamp.BeginPostCycleAfterUnload();
    Run(2);
    EXPECT_EQ(color().B, 0) << "there was room";
    lamp.BeginPostCycleBeforeUnload();
    Run(1.1);
    EXPECT_EQ(color().B, 1);
    lamp.EndPostCycle();
    Run(1.1);
    EXPECT_EQ(color().B, 0);
    lamp.BeginPrecycleBeforeLoad();
    Run(1.1);
    EXPECT_EQ(color().B, 1);
}

TEST_F(Ambient, ARopeReachesFromOneEndToTheOther) {
    Build(
        R"({"name": "Hook", "at": [0, 1, 0]}, {"name": "Rope", "with": [{"type": "CraneRope", "_top": "../Top", "_bottom": "../Hook"}]})");
    Place("Hook").SetPosition({0, 4, 0});
    Frames.Run();
    EXPECT_FLOAT_EQ(Place("Rope").LocalScale().y, 6);
    EXPECT_FLOAT_EQ(Place("Rope").Position().y, 7);
}

} // namespace
