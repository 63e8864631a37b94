/*
 * Runs small scene components for a number of frames and compares where their objects end up. A
 * test shows a scene from JSON, lets frames pass and looks objects up by name through Find or
 * ExpectAt. Frames last a sixtieth of a second, so 30 of them are half of a movement that takes
 * one second. Log lines gather in the fixture, and any that a test has not taken out make it fail
 * at the end.
 */
#include "engine/dormant/custom_mesh_slicer.h"
#include "engine/dormant/debug_3d.h"
#include "engine/dormant/movement_path.h"
#include "engine/dormant/parabola_movement.h"
#include "engine/dormant/singleton.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ComponentsTest : public SceneTest {
protected:
    // Looks through behaviours, so an object that carries none is not found by its name. The
    // result is then empty.
    static Ref<Transform> Find(const std::string& name) {
        for (const Ref<Behaviour>& each : Scenes::FindAll<Behaviour>()) {
            if (each->Object().Name() == name) return each->Tm();
        }
        return {};
    }
    // The object has to exist, since the result of Find is used unchecked.
    static void ExpectAt(const std::string& name, Vec3 place) {
        const Vec3 own = Find(name)->Position();
        EXPECT_LT(glm::distance(own, place), 1e-3f)
            << name << ": " << testing::PrintToString(std::array{own.x, own.y, own.z});
    }

    // A test that expects errors has to take them out of the list before it ends.
    ~ComponentsTest() override { EXPECT_THAT(_errors.Lines, IsEmpty()); }

    LogLines _errors;
};

TEST_F(ComponentsTest, FollowersWalkAPathEachByItself) {
    const std::string points = R"("children": [{"name": "_pathElements", "children": [
        {"name": "a"}, {"name": "b", "at": [1, 0, 0]}, {"name": "c", "at": [1, 1, 0]}]}])";
    Show(R"({"name": "Loop", "with": [{"type": "MovementPath", "_pathType": "Loop"}], )" + points + R"(},
        {"name": "Line", "with": [{"type": "MovementPath", "_movingTo": 1}], )" +
         points + R"(},
        {"name": "Nowhere", "with": [{"type": "MovementPath"}]},
        {"name": "cart", "with": [{"type": "FollowPath", "_myPath": "/Loop", "_speed": 3}]},
        {"name": "dog", "with": [{"type": "FollowPath", "_myPath": "/Loop", "_speed": 3}]},
        {"name": "gull", "at": [-6, 0, 5], "with": [{"type": "FollowPath", "_myPath": "/Loop", "_type": "Lerping"}]},
        {"name": "lost", "with": [{"type": "FollowPath"}]},
        {"name": "idle", "with": [{"type": "FollowPath", "_myPath": "/Nowhere"}]})");
    // The place on the path belongs to the walker and not to the path, so several can walk the
    // same path without disturbing each other.
    const auto walk = [](const MovementPath& path) {
        std::string names;
        for (auto [place, i] = std::pair(path.Start(), 0); i < 6; ++i, path.GoToNext(place))
            names += path.PointAt(place)->Object().Name();
        return names;
    };
    const auto paths = Scenes::FindAll<MovementPath>();
    EXPECT_EQ(walk(*paths[0]), "abcabc");
    // It starts at point 1, which is b, and turns round at both ends instead of jumping from c to
    // a.
    EXPECT_EQ(walk(*paths[1]), "bcbabc");

    Frames.Run();
    // The gull is 6 away from a and covers a sixtieth of that in the first frame. Its depth of 5
    // is dropped at once.
    ExpectAt("gull", {-5.9f, 0, 0});
    Frames.Run(10);
    // At a speed of 3 a frame is worth 0.05. The first of the 11 frames is spent on reaching a,
    // where the cart already stands, and ten make 0.5.
    ExpectAt("cart", {0.5f, 0, 0});
    ExpectAt("dog", {0.5f, 0, 0});
    // The first line is from the follower without a path, the second from the one whose path has
    // no points.
    EXPECT_THAT(std::exchange(_errors.Lines, {}), ElementsAre("Please, enable path", "Give me points please!"));
}

TEST_F(ComponentsTest, CoinsFlyInAnArc) {
    Show(R"({"name": "start", "at": [0, 0, 7]}, {"name": "end", "at": [10, 0, 7]},
        {"name": "coin", "with": [{"type": "ParabolaMovement2D",
            "_start": "/start", "_end": "/end", "_height": 5, "_duration": 1}]})");
    Frames.Run(30);
    // Halfway through its second the coin is at the top of the arc. The depth of 7 at both ends is
    // ignored.
    ExpectAt("coin", {5, 5, 0});
    Transform& coin = *Find("coin");
    coin.Object().SetActive(false);
    Frames.Run(10);
    ExpectAt("coin", {5, 5, 0});

    coin.SetLocalScale({1, 2, 1});
    // The coin is still inactive, yet this call moves it, while the component above stood still.
    DOParabola2DMove(coin, {0, 0}, {0, 10}, 5, 1, 2).Ease(Ease::Linear);
    Frames.Run(30);
    ExpectAt("coin", {0, 10, 0});
    EXPECT_NEAR(coin.LocalScale().y, 4, 1e-3f);
}

TEST_F(ComponentsTest, ObjectsFollowAMaster) {
    Show(
        R"({"name": "mast", "at": [1, 2, 3], "turn": [0, 90, 0], "scale": [2, 3, 4], "with": [{"type": "DontDestroyObject"}]},
        {"name": "flag", "turn": [0, 0, 30], "with": [{"type": "SyncTransform", "_masterObject": "/mast", "_posGlobalOffset": [0, 1, 0],
            "_upOffset": 0, "_forwardOffset": 1, "_syncYRot": true, "_scale": true, "_syncXScale": false}]},
        {"name": "kite", "with": [{"type": "SyncTransform", "_masterObject": "/mast",
            "_forwardOffset": 1, "_syncYPos": false, "_syncZPos": false}]},
        {"name": "wreck", "with": [{"type": "DestroyOnAwake"}]})");
    const Transform& flag = *Find("flag");
    ExpectAt("flag", {2, 3, 3}); // the master's place, 1 up, and 1 the way that it has been turned to
    // The scale is taken from the master except along x, where the flag keeps its own 1.
    EXPECT_LT(glm::distance(flag.LocalScale(), Vec3(1, 3, 4)), 1e-3f);
    EXPECT_NEAR(flag.Angles().z, 30, 1e-3f);
    // The kite takes just its x from the master. Its z is its own, and the forward offset is added
    // to it in each frame, so two more frames bring it from 1 to 3.
    ExpectAt("kite", {1, 0, 1});
    Frames.Run(2);
    ExpectAt("kite", {1, 0, 3});

    EXPECT_FALSE(Find("wreck"));
    // The mast outlives the scene because of its DontDestroyObject; the flag goes with the scene.
    Scenes::Unload();
    Frames.Run();
    EXPECT_FALSE(Find("flag"));
    ExpectAt("mast", {1, 2, 3});
}

TEST_F(ComponentsTest, AChainOfJointsReachesItsTarget) {
    Show(R"({"name": "arm", "with": [{"type": "IKJoint", "_child": "hand"}], "children": [
            {"name": "hand", "at": [2, 0, 0], "with": [{"type": "IKJoint"}], "children": [
                {"name": "finger", "at": [2, 0, 0], "with": [{"type": "IKJoint"}]}]}]},
        {"name": "apple", "at": [1, 0, 2]},
        {"name": "IK", "with": [{"type": "IKManager", "_start": "/arm", "_end": "/arm/hand/finger", "_target": "/apple"}]})");
    Frames.Run(120);
    // The two bones are 2 long each, and the apple is about 2.24 away from the arm, so it is
    // within reach.
    EXPECT_LE(glm::distance(Find("finger")->Position(), Vec3(1, 0, 2)), 0.05f);
}

TEST_F(ComponentsTest, DebugLinesLastForAFrame) {
    Show(
        R"({"name": "Camera", "at": [0, 0, -10], "with": [{"type": "Camera", "_isMain": true, "_layers": ["World"]}]})");
    const auto lines = [] { // their ends
        Renderer::UpdateAll();
        Sight sight;
        sight.Take(*Camera::Main());
        std::vector<std::pair<Vec3, Vec3>> ends;
        for (const Sight::Group& group : sight.Groups()) {
            // A line is drawn as a unit piece along x, from -0.5 to 0.5, so its matrix carries
            // these two points to its ends.
            for (const Instance& line : sight.Places(group))
                ends.emplace_back(line.World * Vec4(-0.5f, 0, 0, 1), line.World * Vec4(0.5f, 0, 0, 1));
        }
        return ends;
    };
    Debug3D::DrawArc({1, 0, 0}, {1, 0, 0}, {0, 1, 0}, 2, 0, 90, 3, {1, 0, 0});
    const auto arc = lines();
    ASSERT_EQ(arc.size(), 3);
    // The arc has a radius of 2 around (1, 0, 0), so it begins at x = 3 and, a quarter turn later,
    // ends at y = 2.
    EXPECT_LT(glm::distance(arc.front().first, Vec3(3, 0, 0)), 1e-3f);
    EXPECT_LT(glm::distance(arc.back().second, Vec3(1, 2, 0)), 1e-3f);
    Frames.Run();
    EXPECT_THAT(lines(), IsEmpty());

    Debug3D::DrawCylinder({0, 0, 0}, {1, 0, 0}, {0, 0, 1}, 1, 2, 5, {1, 0, 0});
    Debug3D::DrawCircleXZ({0, 0}, 1, 2, {1, 0, 0}); // too few sides
    // Five sides give five lines for each of the two rims and five between them. The circle adds
    // none.
    EXPECT_EQ(lines().size(), 15);
}

TEST_F(ComponentsTest, SlicedBodiesGrowOutwards) {
    Content.Add("bodies/plank.json", R"({"parts": [{"box": [2, 1, 2]}]})");
    Show(R"({"name": "plank", "at": [5, 0, 0], "with": [{"type": "CustomMeshSlicer", "_meshAsset": "plank",
        "_xSlices": [0.75, 0.9], "_xWidth": [0.2, 0.1]}]})");
    const Box box = Scenes::FindAll<CustomMeshSlicer>().at(0)->Bounds();
    EXPECT_LT(glm::distance(box.Min, Vec3(4, 0, -1)), 1e-3f);
    // The plank reaches from 4 to 6 along x. The widths of 0.2 and 0.1 push out the far side
    // alone, to 6.3, and the near side stays at 4.
    EXPECT_LT(glm::distance(box.Max, Vec3(6.3f, 1, 1)), 1e-3f);
}

class Lighthouse : public Singleton<Lighthouse> {};

TEST_F(ComponentsTest, ASingletonTellsThatItIsThere) {
    int calls = 0;
    const auto count = [&](Lighthouse&) { ++calls; };
    // Nothing exists yet, so the call is kept until the object is added.
    Lighthouse::OnCreated(count);
    EXPECT_EQ(calls, 0);
    const Ref<Lighthouse> lighthouse = NewObject("Cape")->Add<Lighthouse>();
    EXPECT_EQ(calls, 1);
    // Now that there is one, the function is called at once.
    Lighthouse::OnCreated(count);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(Lighthouse::S(), lighthouse);
    DestroyNow(lighthouse->Object());
    // Once its object is destroyed, the singleton must be empty rather than point to what is gone.
    EXPECT_FALSE(Lighthouse::S());
}

} // namespace
