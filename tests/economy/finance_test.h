/*
 * Sets up finance in a small container, without the rest of the game, for the tests of the model
 * and the processor. The fixture builds a table of resources, binds what finance depends on,
 * starts the project container and enters a location. Missions are child containers that a test
 * loads when it needs processors and windows; loading one ends the one before. The order of the
 * members matters, because later ones are built from earlier ones and are destroyed before them.
 */
#pragma once

#include "app/types.h"
#include "base/tasks/waits.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/resources/game_resource_service.h"
#include "economy/floor.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/notice_processor.h"
#include "ecs/contexts/ecs_contexts.h"
#include "framework/assets/asset_provider.h"
#include "framework/state/game_clock.h"
#include "framework/state/location_components.h"
#include "harness/test_game.h"
#include "ui/screens/screen_manager.h"
#include "ui/views/loading_screen_root.h"
#include "ui/views/view_manager.h"

#include <gmock/gmock.h>

namespace Client {

// Stands for the window of rewards: it notes what it shows, and stays for a second.
struct RewardWindow : BaseNoticeProcessor<RewardNotice> {
    Task<> NotifyAsync(const RewardNotice& notice, CancellationToken token) override {
        Shown.push_back(ToText(*notice.Model) + notice.TitleText);
        // Taken out before it runs, so it happens once, even if it leads to another notice in this
        // window.
        if (Meanwhile) co_await std::exchange(Meanwhile, {})();
        // The grant's task cannot end before this delay, which lets tests look at the state while
        // the window is open.
        co_await RealDelay(1, token);
    }

    std::vector<std::string> Shown;
    std::function<Task<>()> Meanwhile; // what the next one does while it is open
};

// Finance by itself: four resources, in the location "Campaign". Each has another look under the skin "Winter".
class FinanceTest : public testing::Test {
protected:
    FinanceTest() {
        Container& project = _game.Services();
        project.BindInstance(_configs).As<IDbContext>();
        project.BindInstance(_contexts.System).AsSelf();
        project.Bind<GameClock>().As<IGameClock>();
        project.Bind<AssetProvider>().AsSelf();
        project.BindInstance(_noLoadingScreen).As<ILoadingScreenRoot>();
        project.Bind<LazyBinding<UIRootView>>().AsSelf();
        project.Bind<LazyBinding<ScreenLocker>>().AsSelf();
        project.Bind<ViewManager>().AsSelf();
        project.Bind<ScreenManager>().AsSelf();
        InstallFinance(project);
        project.Start();
        // No variant bears this name, so the first look of each resource is used.
        _game.Get<GameResourceService>().SetLocationViewId(DbEntityId("Campaign"));
        GoTo("Campaign");
    }

    void GoTo(const std::string& location) {
        _contexts.System.Set<CCurrentLocationId>(DbEntityId(location));
        // Every name but "Campaign" counts as an event, so tests may make up locations freely.
        _contexts.System.Set<CCurrentLocationType>(
            location == "Campaign" ? LocationType::Campaign : LocationType::Event);
        // Has to come after both components are set, since the model is set up for the current
        // location.
        Model().SetupResources();
    }

    // Ends the loaded one. The new one has the window of rewards, and what the test binds.
    void LoadMission(const std::function<void(Container&)>& bind = {}) {
        // The old mission goes first, so that its processors and subscriptions are gone before new
        // ones arrive.
        _mission.reset();
        _mission = Container::Create(&_game.Services());
        InstallFinanceInMission(*_mission);
        _mission->BindInstance(_window).As<INoticeProcessor>();
        // What the test binds must be in place before the container starts.
        if (bind) bind(*_mission);
        _mission->Start();
        // The default token never cancels. The result is taken without running a frame, so
        // initializing must not wait for one.
        Finance().InitializeAsync({}).Result();
    }

    FinanceModel& Model() { return _game.Get<FinanceModel>(); }
    FinanceProcessor& Finance() { return _game.Get<FinanceProcessor>(); }
    NoticeController& Notices() { return _game.Get<NoticeController>(); }

    const GameResourceId Coins = GameResourceId::SoftCurrency, Pearls = GameResourceId::HardCurrency,
                         Cogs = GameResourceId::UpgradeCurrency, Stars = GameResourceId::Scores;

    // Comes before the configs and the contexts, which are both built from it.
    struct Types : TypeRegistry {
        Types() { DescribeTypes(*this); }
    } _types;
    // Tables() runs while the fixture is still being built, so it may use only the type registry
    // and the ids declared above.
    DbContext _configs{_types, Tables()};
    QEcs::EcsContexts _contexts{_types};
    // Satisfies the binding only; a test that tried to put a screen on this layer would fail with
    // the error.
    struct : ILoadingScreenRoot {
        Engine::Transform& LoadingScreenLayer() const override { throw NotSupportedError("Nothing is shown here"); }
    } _noLoadingScreen;
    RewardWindow _window;
    struct Game : TestGame {
        Game() { StopTicks(); } // the screens would ask for the back key
    } _game;
    // The last member and so the first to be destroyed, before the window it was given and the
    // game that owns its parent container.
    Container::Owner _mission;

private:
    std::vector<IDbCollection> Tables() {
        std::vector<IDbCollection::Entry> rows;
        const auto add = [&](const GameResourceId& id, ResourceStorageType type, bool hasNotice, std::string symbol) {
            auto row = std::make_unique<ResourceDefinition>();
            row->Id = id.ToDbEntity();
            row->StorageType = type;
            row->HasNotice = hasNotice;
            // The first variant has no id and serves as the plain look; the second applies under
            // "Winter".
            row->ViewVariants.resize(2);
            row->ViewVariants[0].Symbol = symbol;
            row->ViewVariants[1].Symbol = "frozen_" + symbol;
            row->ViewVariants[1].VariationId = DbEntityId("Winter");
            rows.push_back(std::move(row));
        };
        // Three are kept by location and only pearls are global. Pearls and cogs open a window
        // when granted; coins and stars are given silently.
        add(Coins, ResourceStorageType::Location, false, "soft");
        add(Pearls, ResourceStorageType::Global, true, "pearl");
        add(Cogs, ResourceStorageType::Location, true, "cog");
        add(Stars, ResourceStorageType::Location, false, "star");
        std::vector<IDbCollection> tables;
        tables.emplace_back(_types.Get<ResourceDefinition>(), std::move(rows));
        return tables;
    }
};

} // namespace Client
