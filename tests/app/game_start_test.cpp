#include "app/views/loading_view.h"
#include "base/files/files.h"
#include "base/files/preferences.h"
#include "base/files/resource.h"
#include "data/save/player_profile_service.h"
#include "data/updates/version_service.h"
#include "framework/flow/scene_loader.h"
#include "game/missions/mission_change_controller.h"
#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"

#include <gmock/gmock.h>

#include <thread>

using namespace Client;
using Engine::Scenes;
using testing::HasSubstr;

namespace {

TEST(GameStart, TheIslandIsLoadedBehindTheLoadingScreen) {
    RealGame game;
    game.Launch();
    auto& view = game.Get<ILoadingView>();
    const Subscription loaded = game.Get<SceneLoader>().ScenesLoaded.Subscribe([&] { EXPECT_TRUE(view.IsVisible()); });
    game.RunUntil([&] { return game.HasStarted(); });

    game.RunUntil(game.Get<MissionChangeController>().RestartGameAsync());
    EXPECT_FALSE(view.IsVisible());
    EXPECT_TRUE(Scenes::IsLoaded("Shore_1") && Scenes::IsLoaded("Works_1") && Scenes::IsLoaded("UiScene"));
    EXPECT_NE(&game.Services(), &game.Project());
}

TEST(GameStart, NoFingerGetsThroughTheLoadingScreen) {
    RealGame game;
    game.Start();
    game.Run(0.5);
    game.Get<ILoadingView>().SetVisible(true);
    game.Run(0.1);
    for (float y = 10; y < 1170; y += 50) {
        const auto hits = Engine::Pointer::HitsAt({270, y});
        EXPECT_TRUE(!hits.empty() && hits[0]->Tm().IsBelow(game.Get<LoadingView>().Tm())) << y;
    }
}

TEST(GameStart, TakesTheSameFramesOnABusyMachine) {
    const auto framesWith = [](std::chrono::milliseconds delay) {
        RealGame game;
        game.Start();
        const auto load = [&](float) { std::this_thread::sleep_for(delay); };
        const std::int64_t first = Clock::Frame();
        game.RunUntil(Scenes::Load("Works_1", Engine::LoadMode::Additive, load));
        return std::pair(first, Clock::Frame());
    };
    EXPECT_EQ(framesWith(std::chrono::milliseconds(0)), framesWith(std::chrono::milliseconds(7)));
}

TEST(GameStart, ThePlayerMayLeaveInAnyFrameOfIt) {
    RealGame game;
    bool hasStarted = false;
    for (int frames = 0; !hasStarted; ++frames) {
        game.Launch();
        game.Frames().Run(frames);
        hasStarted = game.HasStarted();
        game.Quit();
    }
}

TEST(GameStart, DialogsStayWhenTheLoadingScreenHasGone) {
    RealGame game;
    game.Start();
    auto& view = game.Get<LoadingView>();
    const auto camera = view.Object().Tm().Child("_camera")->Object().Find<Engine::Camera>();
    const auto isDrawn = [&] {
        game.Run(0.5);
        return camera->IsActive();
    };
    const auto* bar =
        dynamic_cast<const Engine::RectTransform*>(view.Object().Tm().Child("_viewRoot/_slider/_pbRoot/_imgFill"));
    EXPECT_FALSE(isDrawn());
    view.SetVisible(true);
    view.SetProgress(0.8f);
    EXPECT_TRUE(isDrawn());
    EXPECT_NEAR(bar->Size().x / 952, 0.8f, 0.01f);
    view.SetProgress(0.2f);
    game.Run(1.0 / 60);
    EXPECT_NEAR(bar->Size().x / 952, 0.2f, 0.01f); // it never runs back

    const Engine::Ref<Engine::SceneObject> dialog = NewObject("Dialog", &view.LoadingScreenLayer());
    view.SetVisible(false);
    EXPECT_TRUE(isDrawn());
    EXPECT_FALSE(camera->Clears); // the island is seen behind it
    Engine::Camera::Main()->SetEnabled(false);
    EXPECT_TRUE(isDrawn());
    EXPECT_TRUE(camera->Clears);
    DestroyNow(dialog);
    EXPECT_FALSE(isDrawn());
}

TEST(GameStart, APauseAndTheEndKeepWhatThePlayerHas) {
    RealGame game;
    game.Start();
    const auto expectKept = [&](void (RealGame::*leave)(), const char* boat) {
        game.Get<Preferences>().Set("boat", boat);
        game.Get<PlayerProfileService>().Flush();
        remove_all(game.Data() / "Data");
        (game.*leave)();
        EXPECT_EQ(Files::List(game.Data() / "Data", "*.save").size(), 1);
        EXPECT_THAT(Files::ReadText(game.Data() / "preferences.txt").value_or(""), HasSubstr(boat));
    };
    expectKept(&RealGame::Minimise, "Wren");
    game.ComeBack();
    expectKept(&RealGame::Quit, "Odo");
}

// For quests that have gone, maybe with a reward that waited.
TEST(GameStart, PlayersOfAnEarlierReleaseOpenAParcelOnce) {
    const std::string updates = "definitions/UpdateActionDefinition.json";
    const std::string todaysUpdates = *Files::ReadText(ContentFolder() / updates), today = Resource::Text("version");
    // Each release had the first rows of today's table, and who began with it counts as through with those.
    const std::pair<int, int> releases[] = {{4, 3}, {5, 4}, {6, 4}};
    for (const auto [code, rowCount] : releases) {
        SCOPED_TRACE(code);
        RealGame game;
        const auto install = [&](const std::string& version) {
            game.AddContent("version.json", version);
            VersionService::Initialize(true);
        };
        install(Text::Format(R"({{ "versionString": "0.3", "versionCode": {0} }})", code));
        EditTable(game, "UpdateActionDefinition", [&](auto& rows) { rows.erase(rows.begin() + rowCount, rows.end()); });
        game.Start();
        const BigInt pearls = game.Amount(GameResourceId::HardCurrency);
        game.Quit();

        install(today);
        game.AddContent(updates, todaysUpdates);
        game.Launch();
        for (const char* button : {"_btBegin", "_btContinue"})
            game.TapSoon(Text::Format("OpenChestView/../{0}", button));
        game.RunUntil([&] { return game.HasStarted(); });
        EXPECT_EQ(game.Amount(GameResourceId::HardCurrency), pearls + 30);
        game.Restart(); // no window holds it up
        EXPECT_EQ(game.Amount(GameResourceId::HardCurrency), pearls + 30);
    }
}

} // namespace
