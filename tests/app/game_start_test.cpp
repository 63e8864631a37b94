#include "app/initialize_state.h"
#include "app/installers.h"
#include "app/load_profile_state.h"
#include "app/loading_view.h"
#include "app/types.h"
#include "base/files/files.h"
#include "base/files/preferences.h"
#include "engine/app.h"
#include "framework/flow/scene_loader.h"
#include "harness/scene_game.h"

#include <gmock/gmock.h>
#include <malloc.h>

#include <algorithm>
#include <ctime>

using namespace Client;
using Engine::Scenes;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The program's own services, without a picture.
class GameStart : public testing::Test {
protected:
    GameStart() {
        DescribeTypes(_types);
        _game.emplace(_types);
        _game->Start(_installers.All());
    }

    template <class State> void Enter() {
        _game->RunUntil(_game->Get<GameStateMachine>().EnterAsync<State>(_game->Services().Lifetime()), 10);
    }

    const LogLines _errors;
    TypeRegistry _types;
    ProjectInstallers _installers;
    std::optional<SceneGame> _game;
};

std::size_t UsedMemory() { return mallinfo2().uordblks; } // 0 under the address sanitizer, which counts itself

TEST_F(GameStart, LeadsToTheIslandAgainAndAgain) {
    auto& view = _game->Get<ILoadingView>();
    EXPECT_FALSE(view.IsVisible());
    const Subscription loaded =
        _game->Get<SceneLoader>().ScenesLoaded.Subscribe([&] { EXPECT_TRUE(view.IsVisible()); });
    Enter<InitializeState>();

    std::size_t subscriptions = 0, objects = 0, memory = 0;
    std::vector<std::clock_t> times; // of the processor
    for (int round = 0; round < 20; ++round) {
        const std::clock_t start = std::clock();
        Enter<LoadProfileState>();
        EXPECT_FALSE(view.IsVisible());
        EXPECT_TRUE(Scenes::IsLoaded("Shore_1") && Scenes::IsLoaded("Works_1") && Scenes::IsLoaded("UiScene"));
        EXPECT_NE(Scenes::Services(), &_game->Services());
        _game->Run(0.5);
        times.push_back(std::clock() - start);
        if (round == 2) { // what is made once is there
            subscriptions = Subscription::Places().size();
            objects = Scenes::FindAll<Engine::Behaviour>().size();
            memory = UsedMemory();
        }
    }
    EXPECT_EQ(Subscription::Places().size(), subscriptions);
    EXPECT_EQ(Scenes::FindAll<Engine::Behaviour>().size(), objects);
    EXPECT_LT(UsedMemory(), memory + 50'000);
    EXPECT_LT(*std::min_element(times.end() - 5, times.end()), 2 * *std::min_element(times.begin(), times.begin() + 5));
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(GameStart, ThePlayerMayLeaveInAnyFrameOfIt) {
    bool hasStarted = false;
    for (int frames = 0; !hasStarted; ++frames) {
        const Task<> start = _game->Get<GameStateMachine>().EnterAsync<InitializeState>(_game->Services().Lifetime());
        _game->Run(frames / 60.0);
        hasStarted = start.HasEnded();
        _game.emplace(_types);
        _game->Start(_installers.All());
    }
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(GameStart, DialogsStayWhenTheLoadingScreenHasGone) {
    auto& view = _game->Get<LoadingView>();
    const auto camera = view.Object().Tm().Child("_camera")->Object().Find<Engine::Camera>();
    const auto isDrawn = [&] {
        _game->Run(0.5);
        return camera->IsActive();
    };
    const auto* bar = dynamic_cast<const Engine::RectTransform*>(view.Object().Tm().Child("_viewRoot/Bar/_slider"));
    EXPECT_FALSE(isDrawn());
    view.SetVisible(true);
    view.SetProgress(0.8f);
    EXPECT_TRUE(isDrawn());
    EXPECT_NEAR(bar->AnchorMax().x, 0.8f, 0.01f);
    view.SetProgress(0.2f);
    _game->Run(1.0 / 60);
    EXPECT_NEAR(bar->AnchorMax().x, 0.2f, 0.01f); // it never runs back

    const Engine::Ref<Engine::SceneObject> dialog = NewObject("Dialog", &view.PopupRoot());
    view.SetVisible(false);
    EXPECT_TRUE(isDrawn());
    EXPECT_TRUE(camera->Clears);
    Enter<InitializeState>();
    EXPECT_TRUE(isDrawn());
    EXPECT_FALSE(camera->Clears); // the island is seen behind it
    DestroyNow(dialog);
    EXPECT_FALSE(isDrawn());
}

TEST_F(GameStart, APauseAndTheEndKeepWhatThePlayerHas) {
    Enter<InitializeState>();
    auto& preferences = _game->Get<Preferences>();
    const DataFolder& folder = _game->Get<DataFolder>();
    const auto expectKept = [&](auto notice, const char* boat) {
        preferences.Set("boat", boat);
        remove_all(folder / "Data");
        notice();
        EXPECT_EQ(Files::List(folder / "Data", "*.save").size(), 1);
        EXPECT_THAT(Files::ReadText(folder / "preferences.txt").value_or(""), HasSubstr(boat));
    };
    expectKept([] { Engine::App::Paused.Raise(true); }, "Wren");
    expectKept([] { Engine::App::Quitting.Raise(); }, "Odo");
}

} // namespace
