#include "base/services/container.h"
#include "engine/app.h"
#include "engine/floor.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"
#include "harness/checks/log_lines.h"
#include "harness/hand.h"
#include "harness/surroundings/test_content.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "scene/dormant/camera_size.h"
#include "scene/floor.h"

#include <glm/geometric.hpp>
#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Binds the rig as an island's scene does.
class RigInstaller : public Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types) {
        BehaviourType<RigInstaller>(types, "Test.RigInstaller")
            .Field("_worldCamera", &RigInstaller::_worldCamera)
            .Field("_target", &RigInstaller::_target)
            .Field("_bounds", &RigInstaller::_bounds)
            .Field("_params", &RigInstaller::_params)
            .Field("_moveSpec", &RigInstaller::_moveSpec)
            .Field("_zoomSpec", &RigInstaller::_zoomSpec);
    }

    void Install(Container& container) override {
        container.BindInstance(*_worldCamera).AsSelf();
        container.BindInstance(*_target).AsSelf();
        container.BindInstance(*_bounds).AsSelf();
        container.BindInstance(*_params).AsSelf();
        container.BindInstance(_moveSpec).AsSelf();
        container.BindInstance(_zoomSpec).AsSelf();
        container.Bind<CameraMove>().AsSelf();
        container.Bind<CameraZoom>().AsSelf();
    }

private:
    Ref<Camera> _worldCamera;
    Ref<CameraTarget> _target;
    Ref<CameraBounds> _bounds;
    Ref<CameraPlatformParams> _params;
    CameraMoveSpec _moveSpec;
    CameraZoomSpec _zoomSpec;
};

class CameraRigTest : public testing::Test {
protected:
    CameraRigTest() {
        App::ScreenSize = {600, 1200};
        DescribeEngine(_types);
        DescribeScene(_types);
        RigInstaller::Describe(_types);
        _content.Add("scenes/island.json", R"({"objects": [
            {"name": "Target", "turn": [0, 45, 0], "with": [{"type": "CameraTarget"}], "children": [
                {"name": "Camera", "at": [0, 12, -14], "turn": [40, 0, 0], "with": [{"type": "Camera", "_isMain": true}]}]},
            {"name": "Effects", "with": [{"type": "Camera"}, {"type": "LinkedCameraSize", "_masterCamera": "/Target/Camera"}]},
            {"name": "UI", "with": [{"type": "Camera"}, {"type": "CameraSize"}]},
            {"name": "Ground"},
            {"name": "Touch", "with": [{"type": "TouchInput"}]},
            {"name": "Bounds", "with": [{"type": "CameraBounds", "_cameraStart": "."}], "children": [
                {"with": [{"type": "CameraBoundsVariant", "_size": [2, 2]}]},
                {"turn": [0, 90, 0], "active": false, "with": [{"type": "CameraBoundsVariant", "_size": [20, 40], "_maxZoom": 9}]}]},
            {"name": "Installer", "with": [{"type": "CameraPlatformParams"}, {"type": "RigInstaller", "_worldCamera": "/Target/Camera",
                "_target": "/Target", "_bounds": "/Bounds", "_params": ".", "_moveSpec": {"_screenDepth": {"_plane": "/Ground"}}}]}]})");
        Scenes::Load("island", LoadMode::Single).Forget();
        _frames.Run();
        Scenes::Wake();
        _target = Scenes::FindAll<CameraTarget>().at(0);
        _bounds = Scenes::FindAll<CameraBounds>().at(0);
        _bounds->SetVariant(7);
        _move = &Scenes::Services()->Get<CameraMove>();
        _move->SetActive(true);
        _zoom = &Scenes::Services()->Get<CameraZoom>();
        _zoom->SetActive(true);
        _moved = _move->MoveStateChanged.Subscribe([this](bool isMoved) { _moves.push_back(isMoved); });
    }
    ~CameraRigTest() override {
        EXPECT_THAT(_errors.Lines, IsEmpty());
        App::ScreenSize = {540, 1170};
    }

    Vec3 Target() const { return _target->Tm().Position(); }
    Vec3 GroundAt(Vec2 point) const { return ScreenDepth{.Plane = _target->Tm()}.ToWorld(point); }
    std::vector<bool> Moves() { return std::exchange(_moves, {}); }
    static void ExpectNear(Vec3 a, Vec3 b) {
        EXPECT_LT(glm::distance(a, b), 1e-3f) << testing::PrintToString(std::vector{a.x, a.y, a.z, b.x, b.y, b.z});
    }

    LogLines _errors;
    TestContent _content;
    TypeRegistry _types;
    ManualFrames _frames;
    Hand _hand{_frames};
    Scenes _scenes{_frames.Loop, _types};
    Ref<CameraTarget> _target;
    Ref<CameraBounds> _bounds;
    CameraMove* _move;
    CameraZoom* _zoom;
    std::vector<bool> _moves;
    Subscription _moved;
};

TEST_F(CameraRigTest, TheGroundFollowsAFingerAndGlidesOn) {
    const Vec3 grabbed = GroundAt({300, 100});
    _hand.Drag({300, 100}, {200, 400}, 10);
    ExpectNear(GroundAt({200, 400}), grabbed);
    EXPECT_THAT(Moves(), ElementsAre(true));

    _hand.Touch.Lift(0);
    _frames.Run();
    const Vec3 lifted = Target();
    _frames.Run();
    EXPECT_THAT(Moves(), ElementsAre(false));
    const Vec3 first = Target() - lifted;
    ExpectNear(first, GroundAt({210, 370}) - GroundAt({200, 400})); // as fast as the finger was: (-10, 30) a frame
    _frames.Run(60);
    const Vec3 rest = Target();
    EXPECT_GT(glm::distance(rest, lifted), 2 * glm::length(first));
    EXPECT_LT(glm::distance(rest, lifted), 8 * glm::length(first));
    _frames.Run();
    EXPECT_EQ(Target(), rest);
}

TEST_F(CameraRigTest, BoundsWithoutAVariantHoldNothingBack) {
    EXPECT_EQ(_bounds->GetCurrentZoom(), 9);
    _bounds->Reset();
    EXPECT_EQ(_bounds->GetCurrentZoom(), 1);
    EXPECT_EQ(_bounds->ClampToBoundsXZ(Vec3(99)), Vec3(99));
}

TEST_F(CameraRigTest, OnlyOneFingerBesideTheCanvasesMovesIt) {
    _hand.Touch.IsOverUI = [](Vec2 point) { return point.y < 300; };
    _hand.Drag({300, 100}, {300, 600}, 5);
    _hand.Touch.Lift(0);
    _frames.Run(2);
    EXPECT_EQ(Target(), Vec3(0));

    _hand.Drag({300, 600}, {300, 100}, 5);
    const Vec3 dragged = Target();
    EXPECT_NE(dragged, Vec3(0));
    _hand.Touch.Press(1, {100, 600});
    _frames.Run();
    EXPECT_THAT(Moves(), ElementsAre(true, false));
    EXPECT_NE(Target(), dragged);

    _hand.Touch.Lift(1);
    _frames.Run(60);
    const Vec3 rest = Target();
    _hand.Touch.Move(0, {300, 101}); // too little for a move, yet the ground follows
    _frames.Run();
    EXPECT_NE(Target(), rest);
    EXPECT_THAT(Moves(), IsEmpty());
}

TEST_F(CameraRigTest, ZoomsAboutTheFingersWithinItsLimits) {
    EXPECT_EQ(_zoom->CurrentZoom(), 8);
    const Vec2 mouse(449.5f, 900.5f);
    const auto turn = [&](int notches) {
        _hand.Touch.TurnWheel(notches, mouse);
        _frames.Run();
    };
    const Vec3 pointed = GroundAt(mouse);
    turn(-1);
    EXPECT_FLOAT_EQ(_zoom->CurrentZoom(), 7.2f);
    EXPECT_TRUE(_zoom->IsZooming());
    ExpectNear(GroundAt(mouse), pointed);
    _frames.Run();
    EXPECT_FALSE(_zoom->IsZooming());

    turn(-20);
    ExpectNear(GroundAt(mouse), pointed);
    const Vec3 closest = Target();
    turn(-1);
    EXPECT_EQ(_zoom->CurrentZoom(), 5);
    EXPECT_EQ(Target(), closest);

    _hand.Touch.Press(0, {300, 500});
    _hand.Touch.Press(1, {300, 700});
    _frames.Run();
    _hand.Touch.Move(0, {300, 550});
    _hand.Touch.Move(1, {300, 650});
    _frames.Run();
    EXPECT_FLOAT_EQ(_zoom->CurrentZoom(), 10);

    _zoom->SetDefaultZoom(0.5f);
    turn(5);
    EXPECT_TRUE(_zoom->IsZooming());
    _frames.Run(30);
    EXPECT_EQ(_zoom->CurrentZoom(), 8);
    const Ref<Camera> effects = Scenes::FindAll<LinkedCameraSize>().at(0)->Object().Find<Camera>();
    EXPECT_EQ(effects->Size, 8);

    const Ref<Camera> ui = Scenes::FindAll<CameraSize>().at(0)->Object().Find<Camera>();
    EXPECT_EQ(ui->Size, 1440);
    App::ScreenSize = {1200, 1200};
    _frames.Run();
    EXPECT_EQ(ui->Size, 720);
}

TEST_F(CameraRigTest, TheBoundsHold) {
    _hand.Drag({300, 1100}, {300, 0}, 2); // up the screen is along x and z
    _hand.Touch.Lift(0);
    _frames.Run(30);
    ExpectNear(Target(), {20, 0, 10}); // a corner of the second variant, which is turned

    _bounds->SetVariant(-1);
    _frames.Run();
    ExpectNear(Target(), {1, 0, 1});
    _target->Tm().SetPosition({0, 3, 0});
    _move->SetTarget({5, 9, 0.5f});
    ExpectNear(Target(), {1, 3, 0.5f});

    const Ref<CameraBounds> boundless = NewObject("Boundless")->Add<CameraBounds>();
    boundless->SetVariant(0);
    EXPECT_THAT(std::exchange(_errors.Lines, {}), ElementsAre(testing::HasSubstr("/Boundless has no")));
    EXPECT_EQ(boundless->ClampToBoundsXZ({500, 1, 500}), Vec3(500, 1, 500));
}

TEST_F(CameraRigTest, AFocusTakesItsTimeAndKeepsFingersOut) {
    _hand.Drag({300, 300}, {300, 400}, 2);
    Moves();
    _target->Tm().SetPosition(Vec3(0));
    const Ref<SceneObject> boat = NewObject("Boat");
    boat->Tm().SetPosition({4, 2, 0});
    const Task<> focus = _move->TargetByPositionWithTimeAsync(Ref(boat->Tm()), 1);
    _frames.Run(30);
    ExpectNear(Target(), {2, 0, 0});
    _hand.Touch.Move(0, {300, 900});
    boat->Tm().SetPosition({6, 2, 0});
    _frames.Run(29);
    EXPECT_FALSE(focus.HasEnded());
    DestroyNow(boat);
    _hand.Touch.Lift(0);
    _frames.Run(2);
    EXPECT_TRUE(focus.HasEnded());
    ExpectNear(Target(), {6, 0, 0});
    EXPECT_THAT(Moves(), ElementsAre(false));
    _frames.Run(10);
    ExpectNear(Target(), {6, 0, 0});

    const Task<> bySpeed = _move->TargetByPositionWithSpeedAsync(Vec3(-9, 5, 0));
    _frames.Run(15);
    ExpectNear(Target(), {-1.5f, 0, 0});
    _frames.Run(15);
    EXPECT_TRUE(bySpeed.HasEnded());

    const Task<> atOnce = _move->TargetByPositionWithTimeAsync(Vec3(90, 5, 0), 0);
    EXPECT_TRUE(atOnce.HasEnded());
    ExpectNear(Target(), {20, 0, 0});
}

TEST_F(CameraRigTest, ANewFocusEndsTheOneBefore) {
    const Task<> first = _move->TargetByPositionWithTimeAsync(Vec3(8, 0, 0), 1);
    _frames.Run(30);
    CancellationSource source;
    const Task<> second = _move->TargetByPositionWithTimeAsync(Vec3(4, 0, 8), 1, source.Token());
    EXPECT_TRUE(first.HasEnded());
    first.Result();
    EXPECT_THAT(Moves(), ElementsAre(true, false, true));
    _frames.Run(30);
    source.Cancel();
    _frames.Run();
    second.Result();
    ExpectNear(Target(), {4, 0, 4});
    EXPECT_THAT(Moves(), ElementsAre(false));

    // Whoever is interrupted may go on to a focus of his own at once; the new one still wins.
    const auto look = [](CameraMove& move) -> Task<> {
        co_await move.TargetByPositionWithTimeAsync(Vec3(8, 0, 0), 1);
        co_await move.TargetByPositionWithTimeAsync(Vec3(0, 0, 8), 1);
    };
    const Task<> both = look(*_move);
    _frames.Run(10);
    const Task<> third = _move->TargetByPositionWithTimeAsync(Vec3(4, 0, 0), 0.5f);
    _frames.Run(35);
    EXPECT_TRUE(third.HasEnded());
    EXPECT_FALSE(_move->IsMoved());
    ExpectNear(Target(), {4, 0, 0});
    _frames.Run(30);
    EXPECT_TRUE(both.HasEnded());
    ExpectNear(Target(), {4, 0, 0});
    Moves();

    const Task<> never = _move->TargetByPositionWithTimeAsync(Vec3(), 1, source.Token());
    EXPECT_THROW(never.Result(), Cancelled);
    _hand.Drag({300, 300}, {300, 400}, 2);
    EXPECT_THAT(Moves(), ElementsAre(true));

    // A focus that is still running when its scene ends
    _move->TargetByPositionWithTimeAsync(Vec3(), 1).Forget();
    Scenes::Load("island", LoadMode::Single).Forget();
    _frames.Run(3);
}

TEST_F(CameraRigTest, KnowsHowLongAFocusNeeds) {
    EXPECT_EQ(_move->GetMinFocusTime({30, 50, 40}, 3, 10), 3);
    EXPECT_EQ(_move->GetMinFocusTime({30, 50, 40}, 9, 10), 5);
    EXPECT_TRUE(std::isnan(_move->GetMinFocusTime({1, 0, 0}, 1, 0)));
    EXPECT_TRUE(_move->TargetByPositionWithTimeAsync(std::nullopt, 1).HasEnded());
    EXPECT_THAT(std::exchange(_errors.Lines, {}),
        ElementsAre("Speed or time can't be non-positive", "Camera instructed to follow null!"));
}

} // namespace
