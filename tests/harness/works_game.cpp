/*
 * Runs the logic of one island in a scene made for it, and can end and start it again within one
 * test. Start builds the project's services, loads assets and configs, then the profile and last
 * the mission, each step using what the one before has loaded. Quit and Die share one way down and
 * differ only in the last save. The data folder belongs to the base class and outlives both, so
 * the next Start reads what was saved.
 */
#include "harness/works_game.h"

#include "activities/floor.h"
#include "app/mission_ecs_installer.h"
#include "app/types.h"
#include "bonuses/floor.h"
#include "buildings/floor.h"
#include "buildings/model/children.h"
#include "buildings/saving/buildings_ecs_model.h"
#include "buildings/upgrades/building_first_opened_cleanup_system.h"
#include "data/save/player_profile_service.h"
#include "economy/finance/finance_processor.h"
#include "economy/floor.h"
#include "ecs/systems/features.h"
#include "engine/scene/behaviour_type.h"
#include "framework/assets/asset_provider.h"
#include "framework/assets/game_configs.h"
#include "game/floor.h"
#include "game/world/core_model.h"
#include "game/world/settings/global_consts.h"
#include "harness/shortcuts/no_window.h"
#include "harness/shortcuts/passed_tutorial.h"
#include "harness/works_scene.h"
#include "orders/floor.h"

using namespace Client;
using namespace Engine;

namespace {

// Of a mission's services those that its logic needs, and all its logic systems.
class WorksInstaller : public MissionEcsInstaller {
public:
    void Install(Container& mission) override {
        InstallFinanceInMission(mission);
        InstallSaving(mission);
        InstallBuildingsInMission(mission);
        InstallOrders(mission);
        InstallVideoChannels(mission);
        InstallActivitiesInMission(mission);

        mission.Bind<PlainViewFactory>().As<IBuildingsViewFactory>();
        mission.Bind<NoWindow<RewardNotice>>().As<INoticeProcessor>();
        mission.Bind<NoWindow<ChestOpenNotice>>().As<INoticeProcessor>();
        mission.Bind<NoWindow<ManagerNotice>>().As<INoticeProcessor>();
        MissionEcsInstaller::Install(mission);
    }

private:
    // The logic gets its flags for finished animations from PlainAnimations here. LoadMission has
    // to start Feature::Visual for that, though nothing is drawn.
    void AddVisualSystems() override { Add<PlainAnimations, BuildingFirstOpenedCleanupSystem>(Feature::Visual); }
};

} // namespace

WorksGame::WorksGame(const Options& options) : MissionRun(options.Seed, "2030-05-01 12:00:00"), Island(options.Island) {
    Content.Borrow();
    DescribeTypes(_types);
    // The scene from PlainWorksScene names this installer and PlainBody, so both must be described
    // before LoadMission loads it.
    BehaviourType<WorksInstaller>(_types, "Tests.WorksInstaller");
    PlainBody::Describe(_types);
}

WorksGame::~WorksGame() {
    // First, so that lines logged while the game ends are counted too. After a Quit or Die of the
    // test's own it returns at once.
    Die();
    for (const std::string& line : TakeErrors()) ADD_FAILURE() << "The game has logged an error: " << line;
}

// The program's life

void WorksGame::Start() {
    if (_project) throw InvalidOperationError("The game is running already");
    _scenes.emplace(Frames().Loop, _types);
    _project = Container::Create();
    _project->BindInstance(_data).AsSelf();
    _project->Install(_installers.emplace().All());
    _project->Start();
    RunUntil(Get<AssetProvider>().InitializeAsync(_project->Lifetime()));
    RunUntil(Get<GameConfigs>().LoadDataAsync());
    LoadProfile();
    LoadMission();
}

void WorksGame::LoadProfile() {
    auto& profile = Get<PlayerProfileService>();
    profile.ReadLocalFile();
    const std::shared_ptr<CoreStorage> place = profile.GetRawOrNew<CoreStorage>();
    // Written at every start, over what the save says, so a test can set Island to 2 and Restart
    // to go there. It has to happen between ReadLocalFile and Load. BeforeLoading comes after it
    // and sees the island already in place.
    place->Locations = {{GlobalConsts::Campaign, DbEntityId(std::to_string(Island))}};
    profile.SetRaw(place);
    if (BeforeLoading) BeforeLoading(*_project);
    profile.Load(LifeTime::Startup);
    PassTutorial(*_project);
}

void WorksGame::LoadMission() {
    // Made anew at each start, since the current mission may be another one. The file has to be
    // there under this name before Scenes::Load asks for it.
    Content.Add("scenes/PlainWorks.json", PlainWorksScene(*Get<CoreModel>().CurrentMissionDef()));
    RunUntil(Scenes::Load("PlainWorks", LoadMode::Single));
    Scenes::Wake();
    // The part of the save that belongs to the mission. Its models come from the scene's services,
    // so it cannot be loaded along with the Startup part.
    Get<PlayerProfileService>().ResolveModels(*Scenes::Services(), LifeTime::AfterSceneLoaded);
    Get<PlayerProfileService>().Load(LifeTime::AfterSceneLoaded);

    auto& runner = Get<EcsRunner>();
    for (const FeatureId& feature : {Feature::Global, Feature::Logic, Feature::Visual}) runner.Start(feature);
    runner.SetPaused(false);
    RunUntil(Get<FinanceProcessor>().InitializeAsync(Scenes::Services()->Lifetime()));
}

void WorksGame::Quit() {
    Get<PlayerProfileService>().Save(true);
    Die();
}

void WorksGame::Die() {
    if (!_project) return;
    _project->Get<PlayerProfileService>().Flush(); // else it would depend on the disk what is lost
    // The project goes first and can still end its own flows. What never finishes after that is
    // reported at each end of the game, not only at the end of the test. The scenes go after the
    // flows, which may still use them.
    _project.reset();
    for (const std::string& flow : Frames().Loop.EndFlows()) ADD_FAILURE() << "This flow never finishes: " << flow;
    _scenes.reset();
    FlowMemory::FreeUnused();
}
