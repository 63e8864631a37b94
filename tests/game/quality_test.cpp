/*
 * Checks in a running game that a change of quality takes effect at once and is still there after
 * a restart. The first test reads the global drawing and frame rate settings, the second the
 * material on renderers copied from a template.
 */
#include "engine/app.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/surfaces/shader.h"
#include "engine/scene/template.h"
#include "game/quality/energy_save_service.h"
#include "game/quality/quality_service.h"
#include "harness/real_game.h"

using namespace Client;
using namespace Engine;

TEST(Quality, TheChoiceActsAtOnceAndHoldsFromTheNextStart) {
    RealGame game;
    game.Start();
    EXPECT_TRUE(App::SmoothEdges && App::VerticalSync);
    EXPECT_EQ(App::FrameRate, 60);

    game.Get<QualityService>().SetQuality(QualityType::Low);
    game.Get<EnergySaveService>().SetUseLowFPS(true);
    EXPECT_FALSE(App::SmoothEdges || App::VerticalSync);
    EXPECT_EQ(App::FrameRate, 30);

    // Edges and shader detail must be right as soon as Launch returns, while the frame rate is
    // read only once the game has started.
    game.Quit();
    game.Launch();
    EXPECT_FALSE(App::SmoothEdges);
    EXPECT_EQ(Shader::DetailLevel(), 200);
    game.RunUntil([&] { return game.HasStarted(); });
    EXPECT_EQ(App::FrameRate, 30);
}

TEST(Quality, MaterialsFollowItWheneverTheirObjectsAppear) {
    RealGame game;
    game.AddContent("materials/plain.json", R"({"shader": "body"})");
    game.AddContent("materials/fine.json", R"({"shader": "body"})");
    game.AddContent("templates/Buoy.json", R"({"object": {"with": [{"type": "MeshRenderer", "_mesh": "crate"},
        {"type": "MaterialQualityChanger", "_lowMaterial": "plain", "_highMaterial": "fine"}]}})");
    game.Start();
    const auto newBuoy = [] { return Copy(Assets::Get<Template>("Buoy"))->Find<Renderer>(); };

    // Made before the change, so it shows that living objects switch too, while the last copy
    // below is made after it.
    const Ref<Renderer> early = newBuoy();
    EXPECT_EQ(early->SharedMaterial().Address(), "fine");
    game.Get<QualityService>().SetQuality(QualityType::Low);
    EXPECT_EQ(early->SharedMaterial().Address(), "plain");
    EXPECT_EQ(newBuoy()->SharedMaterial().Address(), "plain");
}
