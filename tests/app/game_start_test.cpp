#include "app/initialize_state.h"
#include "app/installers.h"
#include "app/load_profile_state.h"
#include "app/types.h"
#include "app/visit_island_state.h"
#include "base/files.h"
#include "base/preferences.h"
#include "engine/app.h"
#include "framework/loading_screen.h"
#include "framework/scene_loader.h"
#include "harness/scene_game.h"

#include <gmock/gmock.h>
#include <malloc.h>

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

    TypeRegistry _types;
    ProjectInstallers _installers;
    std::optional<SceneGame> _game;
};

std::size_t UsedMemory() { return mallinfo2().uordblks; } // 0 under the address sanitizer, which counts itself

TEST_F(GameStart, LeadsToTheIslandAgainAndAgain) {
    const LogLines errors;
    auto& view = _game->Get<ILoadingView>();
    EXPECT_FALSE(view.IsVisible());
    const Subscription loaded = _game->Get<SceneLoader>().ScenesLoaded.Subscribe([&] { EXPECT_TRUE(view.IsVisible()); });
    Enter<InitializeState>();

    std::size_t subscriptions = 0, objects = 0, memory = 0;
    for (int round = 0; round < 20; ++round) {
        if (round > 0) Enter<LoadProfileState>();
        EXPECT_FALSE(view.IsVisible());
        EXPECT_TRUE(Scenes::IsLoaded("Shore_1") && Scenes::IsLoaded("Works_1") && Scenes::IsLoaded("UiScene"));
        EXPECT_NE(Scenes::Services(), &_game->Services());
        _game->Run(0.5);
        if (round == 2) { // what is made once is there
            subscriptions = Subscription::Places().size();
            objects = Scenes::FindAll<Engine::Behaviour>().size();
            memory = UsedMemory();
        }
    }
    EXPECT_EQ(Subscription::Places().size(), subscriptions);
    EXPECT_EQ(Scenes::FindAll<Engine::Behaviour>().size(), objects);
    EXPECT_LT(UsedMemory(), memory + 50'000);
    EXPECT_THAT(errors.Lines, IsEmpty());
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
