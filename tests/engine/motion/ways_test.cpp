#include "engine/motion/paths.h"
#include "engine/motion/spline.h"
#include "engine/scene/scenes.h"
#include "harness/scene_test.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

class WaysTest : public SceneTest {
protected:
    WaysTest() {
        Show(R"(
            {"name": "_spline", "with": [{"type": "Spline"}],
             "children": [{"at": [0, 0, 0]}, {"at": [2, 0, 0]}, {"at": [10, 0, 0]}]},
            {"name": "Boat", "with": [{"type": "SplineWalker", "_spline": "/_spline", "_speed": 5}]},
            {"name": "Ways", "with": [{"type": "PathGraph", "_name": "carts", "_ways": [["a", "b", "c", "d"], ["a", "e", "d"]]}],
             "children": [{"name": "a"}, {"name": "b", "at": [1, 0, 0]}, {"name": "c", "at": [2, 0, 0]},
                          {"name": "d", "at": [3, 0, 0]}, {"name": "e", "at": [0, 0, 9]}, {"name": "alone", "at": [50, 0, 0]}]})");
    }
};

TEST_F(WaysTest, WalkASplineAtASteadySpeed) {
    const Ref<SplineWalker> boat = Scenes::FindAll<SplineWalker>().at(0);
    const Spline& spline = boat->Spline();
    EXPECT_NEAR(spline.Length(), 10, 0.1f);
    EXPECT_NEAR(spline.PointAt(spline.EvenT(0.5f)).x, 5, 0.1f);
    EXPECT_NEAR(spline.Nearest({7, 3, 0}).Point.x, 7, 0.05f);

    int completed = 0;
    const Subscription subscription = boat->PathCompleted.Subscribe([&] { ++completed; });
    Frames.Run(60);
    EXPECT_NEAR(boat->Tm().Position().x, 5, 0.2f);
    EXPECT_NEAR(boat->Tm().Angles().y, 90, 0.1f);
    Frames.Run(90);
    EXPECT_EQ(boat->Tm().Position().x, 10);
    EXPECT_EQ(completed, 1);

    // A corner made of two points in one place, where the curve turns back on itself for a moment
    NewObject("Corner", &spline.Tm())->Tm().SetPosition({10, 0, 0});
    NewObject("End", &spline.Tm())->Tm().SetPosition({20, 0, 0});
    boat->Spline().Refresh();
    boat->T = 0;
    Frames.Run();
    for (int frame = 0; frame < 300 && completed < 2; ++frame) {
        const Vec3 last = boat->Tm().Position();
        Frames.Run();
        EXPECT_LT(glm::distance(boat->Tm().Position(), last), 0.1f);
    }
    EXPECT_EQ(boat->Tm().Position().x, 20);
}

TEST_F(WaysTest, FindTheShortestPath) {
    EXPECT_FALSE(PathGraph::Named("boats"));
    const PathGraph& ways = *PathGraph::Named("carts");
    EXPECT_THAT(ways.Find({0.2f, 0, 0}, {3, 0, 1}),
        ElementsAre(Vec3(0), Vec3(1, 0, 0), Vec3(2, 0, 0), Vec3(3, 0, 0), Vec3(3, 0, 1)));
    EXPECT_THAT(ways.Find({0, 0, 0}, {51, 0, 0}), ElementsAre());
    EXPECT_THAT(ways.Find({0, 0, 0}, {0.1f, 0, 0}), ElementsAre(Vec3(0.1f, 0, 0)));
    EXPECT_EQ(SmoothPath({{0, 0, 0}, {4, 0, 0}, {4, 0, 4}}).size(), 6);

    DestroyNow(ways.Object());
    EXPECT_THAT(PathGraph::All(), ElementsAre());
}

TEST_F(WaysTest, LeadRoundWhatIsBlocked) {
    PathGraph& ways = *PathGraph::Named("carts");
    ways.Block(*ways.Tm().Child("c"), Vec3(1));
    EXPECT_THAT(ways.Find({0, 0, 0}, {3, 0, 1}), ElementsAre(Vec3(0), Vec3(0, 0, 9), Vec3(3, 0, 0), Vec3(3, 0, 1)));

    ways.Block(ways.Tm(), Vec3(200));
    EXPECT_THAT(ways.Find({0, 0, 0}, {3, 0, 1}), ElementsAre());
}

} // namespace
