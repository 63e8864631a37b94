/*
 * Plays a small game through its real container, scenes and state machine to check flow, saving,
 * contexts and the clock. Project installers bind what lasts for the whole game, and the scene's
 * installer binds what goes with the island. Travelling loads the scene, runs its initializers and
 * then enters the island state. Most participants write to a shared list of steps, whose order the
 * tests compare. Content and types must be ready before the game is built.
 */
#include "base/files/files.h"
#include "base/files/resource.h"
#include "base/tasks/waits.h"
#include "core/json/json_serializer.h"
#include "data/floor.h"
#include "data/updates/update_actions_controller.h"
#include "ecs/contexts/ecs_contexts.h"
#include "ecs/floor.h"
#include "ecs/systems/runner.h"
#include "engine/floor.h"
#include "engine/scene/behaviour_type.h"
#include "framework/assets/game_configs.h"
#include "framework/client_module.h"
#include "framework/core_config.h"
#include "framework/floor.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/game_state_machine.h"
#include "framework/flow/scene_loader.h"
#include "framework/state/game_clock.h"
#include "framework/state/game_tags_model.h"
#include "framework/state/location_components.h"
#include "harness/scene_game.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

using namespace Vantor;
using Engine::Scenes;
using testing::ElementsAre;
using testing::IsEmpty;

// A small game: its flow goes from the start to an island, and from there to the island again.
namespace {

// Shared by all the classes below, so the fixture empties it before each test.
std::vector<std::string> steps;

class Charts : public IAsyncInitializable {
public:
    Task<> InitializeAsync(CancellationToken token) override {
        // Waits a frame before leaving its mark, so "charts" proves that the initializer was
        // awaited and not merely started.
        co_await NextFrame(token);
        steps.push_back("charts");
    }
};

struct LostCharts : IAsyncInitializable {
    Task<> InitializeAsync(CancellationToken) override { throw Error("The charts are lost"); }
};
// Adds a failing initializer; where it stands among the installers decides what comes after the
// failure.
struct Storm : IInstaller {
    void Install(Container& project) override { project.Bind<LostCharts>().As<IAsyncInitializable>(); }
};

class IslandState : public IGameState {
public:
    IslandState() { ++Living; }
    ~IslandState() override { --Living; }
    // Not an override, because each state takes its own arguments on entry; TravelState takes the
    // name of an island as well.
    Task<> OnEnterAsync(CancellationToken) {
        steps.push_back("enter island");
        return {};
    }
    Task<> OnExitAsync(CancellationToken) override {
        steps.push_back("exit island");
        return {};
    }
    // Counts the instances alive, which shows whether an old island's state went away with its
    // scene.
    static inline int Living = 0;
};

class Gulls : public IAsyncInitializable, public IDisposable {
public:
    // The flight is tied to the island's container and not awaited, so it must end when the scene
    // is unloaded.
    explicit Gulls(Container& island) { Fly(island.Lifetime()).Forget(); }
    Task<> InitializeAsync(CancellationToken) override {
        steps.push_back("gulls");
        return {};
    }
    void Dispose() override { steps.push_back("gulls leave"); }

private:
    Task<> Fly(CancellationToken token) {
        // The loop has no exit of its own; cancelling the token ends it by an exception out of the
        // wait.
        for (;;) co_await GameDelay(0.1f, token);
    }
};

// A behaviour as well as an installer, so the scene file can name it by type. What it binds goes
// into the scene's container and is disposed of with the scene.
class IslandInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types) { Engine::BehaviourType<IslandInstaller>(types, "Test.IslandInstaller"); }
    void Install(Container& scene) override {
        steps.push_back("install island");
        scene.Bind<IslandState>().As<IGameState>();
        scene.Bind<Gulls>().As<IAsyncInitializable>();
    }
};

class TravelState : public IGameState {
public:
    TravelState(GameStateMachine& states, SceneLoader& scenes, AsyncInitializableHelper& initializers)
        : _states(states), _scenes(scenes), _initializers(initializers) {}

    // The order matters: loading the scene installs the bindings, the initializers bound there run
    // next, and only then can IslandState be entered. It is entered from within this state's own
    // entry, so the caller's task ends with the island active.
    Task<> OnEnterAsync(std::string island, CancellationToken token) {
        co_await _scenes.LoadSceneAsync(island, {}, token);
        co_await _initializers.InitializeAsync(token);
        co_await _states.EnterAsync<IslandState>(token);
    }

private:
    GameStateMachine& _states;
    SceneLoader& _scenes;
    AsyncInitializableHelper& _initializers;
};

struct Notices : INoticeQueue {
    Task<> DequeueAllAsync() override { return {}; }
};

class GameInstaller : public IInstaller {
public:
    void Install(Container& project) override {
        project.BindInstance(Config).AsSelf();
        project.Bind<Notices>().As<INoticeQueue>();
        project.Bind<Charts>().As<IAsyncInitializable>();
        project.Bind<TravelState>().As<IGameState>();
    }
    // Bound as an instance, so the installer has to outlive the game; the fixture declares it
    // ahead of _game for that.
    CoreConfig Config;
};

class GameFlow : public testing::Test {
protected:
    GameFlow() {
        steps.clear();
        IslandInstaller::Describe(_types);
        _content.Add("cipher.json", _cipher);
        _content.Add("version.json", R"({"versionString": "1.4.2", "versionCode": 57})");
        _content.Add("templates/SoundManager.json", _soundManager);
        _content.Add("configs/MusicPlayListConfig.json", "{}");
        _content.Add("scenes/Empty.json", R"({"objects": []})");
        _content.Add("scenes/UiScene.json", R"({"objects": [{"name": "Screens"}]})");
        // The scene carries both installers, the client module's and the island's own, on one
        // object.
        _content.Add("scenes/quay.json", R"({"objects": [{"name": "Pier"},
            {"name": "Installers", "with": [{"type": "ClientModuleInstaller"}, {"type": "IslandInstaller"}]}]})");
        _game.emplace(_types);
    }

    // Describes all the types in its constructor, so that the registry is complete before the
    // game, declared further down, can use it.
    struct Types : TypeRegistry {
        Types() {
            Engine::DescribeEngine(*this);
            QEcs::DescribeEcs(*this);
            DescribeData(*this);
            DescribeSave(*this);
            DescribeFramework(*this);
        }
    };
    // This and the sound manager are read from the real content before _content is set up, then
    // added to it by the constructor.
    const std::string _cipher = Resource::Text("cipher");
    const std::string _soundManager = Files::ReadText(ContentFolder() / "templates/SoundManager.json").value();
    const LogLines _errors;
    TestContent _content;
    Types _types;
    ClientModuleRootInstaller _clientModule;
    GameInstaller _gameInstaller;
    Storm _storm;
    // Optional, so that it can be built after the content and ended in the middle of a test.
    std::optional<SceneGame> _game;
};

TEST_F(GameFlow, LoadsAnIslandAgainAndAgain) {
    _game->Start({&_clientModule, &_gameInstaller});
    auto& states = _game->Get<GameStateMachine>();
    // The project's initializers run once here. "charts" does not turn up again in the rounds
    // below, although each trip calls the same helper.
    _game->RunUntil(_game->Get<AsyncInitializableHelper>().InitializeAsync({}), 1);
    EXPECT_THAT(steps, ElementsAre("charts"));

    std::size_t subscriptions = 0;
    for (int round = 0; round < 20; ++round) {
        steps.clear();
        const std::int64_t start = Clock::Frame();
        _game->RunUntil(states.EnterAsync<TravelState>(std::string("quay"), {}), 1);
        // Guards the length of a trip: it has to be over in fewer than 8 frames.
        EXPECT_LT(Clock::Frame() - start, 8);
        if (round == 0) {
            EXPECT_THAT(steps, ElementsAre("install island", "gulls", "enter island"));
            // The first round sets the mark, as no island had to be left yet. A later round with
            // more subscriptions would mean that an old island left some behind.
            subscriptions = Subscription::Places().size();
        } else {
            // The old state is left first, then unloading its scene disposes of the gulls, and
            // only then is the new island installed.
            EXPECT_THAT(steps, ElementsAre("exit island", "gulls leave", "install island", "gulls", "enter island"));
        }
        EXPECT_TRUE(states.IsActive<IslandState>());
        EXPECT_EQ(IslandState::Living, 1);
        EXPECT_EQ(Subscription::Places().size(), subscriptions);
        EXPECT_EQ(Scenes::FindAll<IslandInstaller>().size(), 1);
        EXPECT_TRUE(Scenes::Services()->TryGet<QEcs::EcsRunner>());
    }

    // the player quits on the way
    states.EnterAsync<TravelState>(std::string("quay"), _game->Services().Lifetime()).Forget();
    // Two frames are too few to arrive, so the game is destroyed with the trip still under way.
    // The trip holds the game's lifetime token; its end must neither log an error nor leave an
    // IslandState alive.
    _game->Run(2.0 / 60);
    _game.reset();
    EXPECT_THAT(_errors.Lines, IsEmpty());
    EXPECT_EQ(IslandState::Living, 0);
}

TEST_F(GameFlow, InitializesNothingBehindAFailureOrTheEnd) {
    // Storm is installed ahead of the game, so the failing initializer comes before Charts.
    _game->Start({&_clientModule, &_storm, &_gameInstaller});
    auto& initializers = _game->Get<AsyncInitializableHelper>();
    CancellationSource end;
    end.Cancel();
    // With a token cancelled beforehand the failing initializer is not even reached: the call ends
    // as Cancelled, and the work stays for the next call.
    EXPECT_THROW(_game->RunUntil(initializers.InitializeAsync(end.Token()), 1), Cancelled);
    EXPECT_THROW(_game->RunUntil(initializers.InitializeAsync({}), 1), Error);
    // The failed call used up the whole batch. This one finds nothing left to do, so it neither
    // throws again nor runs Charts.
    _game->RunUntil(initializers.InitializeAsync({}), 1);
    EXPECT_THAT(steps, IsEmpty());
}

TEST_F(GameFlow, BeginsWithDefinitionsAndTheSavedProfile) {
    // The label file lists the label for these definitions, and the table below holds one update
    // action, which sets the tag HasMap.
    _content.Add("definitions/labels.json", R"(["DbConfigs"])");
    _content.Add("definitions/UpdateActionDefinition.json", R"({
        "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition",
        "items": [{"$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "id": "map", "actions": [
            {"$type": "Vantor.Client.UpdateActions.Definitions.Actions.SetGameTagUpdateActionDef", "tag": "HasMap"}]}]})");
    _game->Start({&_clientModule, &_gameInstaller});

    auto& configs = _game->Get<GameConfigs>();
    // Until the data is loaded there is no context, and asking for the tables is an error instead
    // of an empty answer.
    EXPECT_FALSE(configs.HasContext());
    EXPECT_THROW(configs.AllTables(), InvalidOperationError);
    _game->RunUntil(configs.LoadDataAsync(), 1);
    EXPECT_TRUE(_game->Get<IDbContext>().TryGet<UpdateActionDefinition>(DbEntityId("map")));

    auto& profile = _game->Get<PlayerProfileService>();
    auto& tags = _game->Get<GameTagsModel>();
    int changes = 0;
    const Subscription changed = tags.TagsChanged.Subscribe([&] { ++changes; });
    EXPECT_FALSE(profile.ReadLocalFile());
    profile.Load(LifeTime::Startup);
    const GameTag wasHere("WasHere"), isSailing("IsSailing", true);
    for (int i = 0; i < 2; ++i) {
        tags.Set(wasHere, true);
        tags.Set(isSailing, true);
    }
    // Four calls give three notices, so one of the repeated calls stays silent.
    EXPECT_EQ(changes, 3);
    // The flag is part of a tag's identity: the same name without it is another tag, which was not
    // set.
    EXPECT_FALSE(tags.Has(GameTag("IsSailing")));
    profile.Save(true);
    profile.Flush();
    // The flagged tag is active but does not get into the saved storage.
    EXPECT_EQ(JsonSerializer(_types).Write(*profile.GetRaw<TagsStorage>()), R"({"tags":["WasHere"]})");

    // Changes the tag in memory only; the file still has it, so loading must bring it back.
    tags.Set(wasHere, false);
    EXPECT_TRUE(profile.ReadLocalFile());
    // Comes between reading the file and loading the profile, so that the update action's HasMap
    // is part of what is loaded.
    _game->RunUntil(_game->Get<UpdateActionsController>().AfterSaveLoadedAsync(), 1);
    profile.Load(LifeTime::Startup);
    // IsSailing was not in the file and still outlasts the load, HasMap comes from the update
    // action and WasHere from the save.
    EXPECT_THAT(tags.ActiveTags(), ElementsAre(isSailing, GameTag("HasMap"), wasHere));
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(GameFlow, KnowsItsLocationWhenTheMissionHasGone) {
    _game->Start({&_clientModule, &_gameInstaller});
    auto& system = _game->Get<QEcs::SystemContext>();
    auto& mission = _game->Get<QEcs::GameContext>();
    const DbEntityId campaign("Campaign");
    system.Set<CCurrentLocationId>(campaign);
    system.Set<CCurrentLocationType>(LocationType::Campaign);
    system.SetFlag<CNeedShowOfferInStart>(true);
    mission.Set<CCurrentLocationResourceViewId>(campaign);
    // Clears the mission's component but leaves the location and the offer flag in the system
    // context, where they can still be read afterwards.
    _game->Get<QEcs::EcsContexts>().RemoveAll();
    EXPECT_EQ(system.GetValue<CCurrentLocationId>(), campaign);
    EXPECT_TRUE(system.Has<CNeedShowOfferInStart>());
    EXPECT_FALSE(mission.Has<CCurrentLocationResourceViewId>());
}

TEST_F(GameFlow, CanBeTriedOutAtAnotherTime) {
    _game->Start({&_clientModule, &_gameInstaller});
    auto& clock = _game->Get<GameClock>();
    clock.SetOverrideTime(DateTime::Parse("2031-12-31 23:59:00"));
    // The replaced time keeps running: 61 seconds after 23:59:00 it is one second into the new
    // year. It is read through the interface to show that both names lead to the same clock.
    _game->Run(61);
    EXPECT_EQ(ToText(_game->Get<IGameClock>().GetDateTimeUTC()), "2032-01-01 00:00:01");
    // An empty value lifts the override, and the clock follows Clock::Utc() again.
    clock.SetOverrideTime({});
    EXPECT_EQ(clock.GetDateTimeUTC(), Clock::Utc());
}

} // namespace
