#include "animation/rules.h"
#include "animation/timeline_anim_ecs_component.h"
#include "engine/scene/template.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::Contains;
using testing::StartsWith;

namespace {

TEST(Crews, TheShipSailsEachWayWithinTheLogicsFiveSeconds) {
    RealGame game;
    game.Start();
    const Ref<SceneObject> voyage = Copy(Assets::Get<Template>("Voyage"));
    const auto hub = voyage->Find<TimelineAnimEcsComponent>();
    const auto ship = [&] { return voyage->Tm().Child("Ship")->LocalPosition().z; };
    const auto place = [&](const std::string& name) { return voyage->Tm().Child("Way/" + name)->LocalPosition().z; };
    game.Run(1);
    EXPECT_EQ(ship(), place("Dock"));

    hub->BeginProduction(5, 5);
    game.Run(5);
    EXPECT_NEAR(ship(), place("Away"), 0.01);
    hub->BeginPostCycleBeforeUnload();
    EXPECT_NEAR(ship(), place("Offing"), 0.01);
    hub->BeginPrecycleBeforeLoad();
    game.Run(4);
    EXPECT_LT(ship(), place("Dock"));
    game.Run(1);
    EXPECT_NEAR(ship(), place("Dock"), 0.01);
}

TEST(Crews, AManagerStrollsBackAndForth) {
    RealGame game;
    game.Start();
    const Ref<SceneObject> manager = Copy(Assets::Get<Template>("Manager - Wren"));
    manager->Find<TimelineBase>()->Enter();
    const Transform& figure = *manager->Tm().Child("Figure");
    for (const float side : {1, -1, 1}) game.RunUntil([&] { return figure.LocalPosition().z * side > 0.3f; });
}

TEST(Crews, TheContentCheckFindsMissingGesturesAndSlowHands) {
    const auto faultsWith = [](const std::string& gesture) {
        RealGame game;
        game.AddContent("animators/worker.json",
            R"({"states": {"idle": {"seconds": 1}, "load": )" + gesture + R"(, "unload": )" + gesture + "}}");
        game.Start();
        std::vector<std::string> faults;
        CheckCrews(game.Get<IDbContext>(), [&] { game.Frames().Run(); }, faults);
        return faults;
    };
    EXPECT_THAT(faultsWith(R"({"seconds": 0.3})"),
        Contains("Building - Press: _preCycleAfterLoad ends without the event 'Load'"));
    EXPECT_THAT(faultsWith(R"({"seconds": 0.4, "with": [{"type": "AnimatorCustomEvents",
                    "_eventTriggers": [{"_triggerId": "Load"}, {"_triggerId": "Unload"}]}]})"),
        Contains(StartsWith("Building - Press: the walking timelines last 3.")));
}

} // namespace
