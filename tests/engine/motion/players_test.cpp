#include "engine/dormant/timeline_player.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/drawing/renderers/tile_map.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/tween_preset.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

class PlayersTest : public SceneTest {
protected:
    template <class T> T& The() { return *Scenes::FindAll<T>().at(0); }
};

TEST_F(PlayersTest, APresetPausesEndsAndRewinds) {
    Show(
        R"({"at": [1, 0, 0], "with": [{"type": "TweenPreset", "_to": [2, 0, 0], "_isRelative": true, "_ease": "Linear"}]})");
    TweenPreset& preset = The<TweenPreset>();
    const auto after = [&](void (TweenPreset::*call)(), int frames) {
        (preset.*call)();
        Frames.Run(frames);
        return preset.Tm().Position().x;
    };
    EXPECT_NEAR(after(&TweenPreset::Play, 30), 2, 0.01);
    preset.Pause();
    Frames.Run(30);
    EXPECT_NEAR(after(&TweenPreset::Play, 15), 2.5, 0.01);
    EXPECT_EQ(after(&TweenPreset::Play, 60), 3);
    EXPECT_EQ(after(&TweenPreset::Play, 60), 3);
    EXPECT_EQ(after(&TweenPreset::Rewind, 5), 1);
    after(&TweenPreset::Play, 30);
    EXPECT_NEAR(after(&TweenPreset::Kill, 30), 2, 0.01);
    EXPECT_NEAR(after(&TweenPreset::Play, 61), 4, 0.01);
}

TEST_F(PlayersTest, ASequenceGoesBackTheWayItCame) {
    Show(R"({"name": "Lid"})");
    Transform& lid = NewObject("Lid")->Tm();
    int calls = 0;
    const Tween sequence = Sequence()
                               .Append(Tweens::Move(lid, {1, 0, 0}, 1).Ease(Ease::Linear))
                               .Call([&] { ++calls; })
                               .Append(Tweens::Move(lid, {1, 2, 0}, 1).Ease(Ease::Linear))
                               .Start()
                               .Loops(3, Loop::YoYo);
    const Vec2 halves[] = {{0.5, 0}, {1, 1}, {1, 1}, {0.5, 0}, {0.5, 0}, {1, 1}};
    for (const Vec2& place : halves) {
        Frames.Run(30);
        EXPECT_NEAR(lid.Position().x, place.x, 0.04);
        EXPECT_NEAR(lid.Position().y, place.y, 0.04);
        Frames.Run(30);
    }
    Frames.Run(2);
    EXPECT_FALSE(sequence.IsRunning());
    EXPECT_EQ(lid.Position(), Vec3(1, 2, 0));
    EXPECT_EQ(calls, 2);
}

TEST_F(PlayersTest, AClipTellsItsMomentsOnceARound) {
    Content.Add("rigs/digger.json", R"({"parts": {"arm": {}}, "clips": {"dig": {"seconds": 1}}})");
    Show(R"({"with": [{"type": "Figure", "_rig": "digger"}, {"type": "ClipPlayer", "_events": [
        {"clip": "dig", "at": 0, "name": "<"}, {"clip": "dig", "at": 1, "name": ">"}, {"clip": "rest", "name": "?"}]}]})");
    ClipPlayer& player = The<ClipPlayer>();
    std::string told;
    const Subscription events = player.OnEvent.Subscribe([&](const std::string& name) { told += name; });
    player.Play("dig", false);
    Frames.Run(150);
    EXPECT_EQ(player.TimeLeft(), 0);
    player.Play("dig", true);
    player.Speed = 2;
    Frames.Run(75);
    EXPECT_EQ(told, "<><><><");
    EXPECT_NEAR(player.Time(), 0.5, 0.01);
    EXPECT_THROW(player.Play("rest", true), KeyNotFoundError);
}

TEST_F(PlayersTest, ATimelineMovesTheObjectsBelow) {
    Content.Add("rigs/hoisting.json", R"({"parts": {"Flag": {"at": [0, 1, 0]}},
        "clips": {"timeline": {"seconds": 2, "move": {"Flag": [[0, 0, 0, 0], [2, 0, 4, 0]]}}}})");
    Show(R"({"with": [{"type": "TimelinePlayer", "_timeline": "hoisting"}], "children": [{"name": "Flag"}]})");
    TimelinePlayer& player = The<TimelinePlayer>();
    player.Play();
    Frames.Run(60);
    EXPECT_NEAR(player.Tm().Child(0).Position().y, 3, 0.01);
    Frames.Run(90);
    EXPECT_EQ(player.Time(), player.Length());
    EXPECT_EQ(player.Tm().Child(0).Position().y, 5);
}

TEST_F(PlayersTest, APresetThatPlaysByItselfRestsWhileItIsHidden) {
    Show(
        R"({"with": [{"type": "TweenPreset", "_to": [2, 0, 0], "_ease": "Linear", "_loops": -1, "_playsAtOnce": true}]})");
    SceneObject& marker = The<TweenPreset>().Object();
    for (const bool isShown : {false, true, false}) {
        marker.SetActive(isShown);
        Frames.Run(30);
        EXPECT_NEAR(marker.Tm().Position().x, isShown ? 1 : 0, 0.01);
    }
}

TEST_F(PlayersTest, TilesStandInTheirCells) {
    Content.Add("bodies/stone.json", R"({"parts": [{"box": [1, 1, 1]}]})");
    Show(
        R"({"at": [10, 0, 0], "with": [{"type": "TileMap", "_cellSize": [2, 2], "_tiles": {"o": "stone"}, "_rows": [".o", "o."]}]})");
    TileMap& map = The<TileMap>();
    EXPECT_EQ(map.CellAt({9.5f, 0, 3}), (TileMap::Cell{-1, 1}));
    EXPECT_EQ(map.CornerOf({1, 1}), Vec3(12, 0, 2));
    EXPECT_TRUE(map.TileAt({1, 1}));
    EXPECT_FALSE(map.TileAt({1, 0}));
    EXPECT_NEAR(map.Bounds().Max.x, 13.5, 0.01);
    map.SetTile({1, 1}, {});
    Renderer::UpdateAll();
    EXPECT_NEAR(map.Bounds().Max.x, 11.5, 0.01);
}

TEST_F(PlayersTest, MultipliersActOnParticlesToCome) {
    Show(R"({"with": [{"type": "ParticleSystem", "_loops": true, "_rate": 10}]})");
    The<ParticleSystem>().Multipliers = {.Rate = 2, .Life = 2};
    Frames.Run(300);
    EXPECT_NEAR(The<ParticleSystem>().Count(), 40, 1);
}

} // namespace
