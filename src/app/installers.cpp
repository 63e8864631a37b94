// What the game consists of. The order counts: saved models load, services start and processors are asked in the order
// of their binding.
#include "app/installers.h"

#include "activities/floor.h"
#include "analytics/floor.h"
#include "app/states/install.h"
#include "app/views/loading_view.h"
#include "base/services/container.h"
#include "bonuses/floor.h"
#include "buildings/floor.h"
#include "economy/floor.h"
#include "engine/scene/template.h"
#include "framework/dormant/models_cache_service.h"
#include "game/floor.h"
#include "guides/floor.h"
#include "hud/floor.h"
#include "orders/floor.h"
#include "quests/floor.h"
#include "scene/dormant/floor.h"
#include "scene/floor.h"
#include "screens/dormant/floor.h"
#include "screens/floor.h"
#include "services/floor.h"
#include "shop/floor.h"
#include "tutorial/floor.h"
#include "ui/floor.h"

namespace Client {

// Binds into the container of the program. Finance, the catalogue, buildings, activities and
// reports have a second part in MissionInstaller, so a service of theirs that must outlast a
// mission belongs in the part called here.
void RootInstaller::Install(Container& project) {
    project.Bind<AssetProvider>().AsSelf();
    project.Bind<ModelsCacheService>().AsSelf();
    // The template is fetched while Install runs, so the assets must be within reach by then. The
    // view can be asked for by its own type or by either interface.
    project.BindCopy<LoadingView>(Engine::Assets::Get<Engine::Template>("LoadingView"))
        .AsSelf()
        .As<ILoadingView, ILoadingScreenRoot>();
    InstallUI(project);
    InstallAnalytics(project);
    InstallFinance(project);
    InstallCatalogue(project);
    InstallChests(project);
    InstallPaymentGroups(project);
    InstallConsent(project);
    InstallWorld(project);
    InstallReporters(project);
    InstallAds(project);
    InstallQuality(project);
    InstallMissions(project);
    InstallSaveWarning(project);
    InstallBuildings(project);
    InstallActivities(project);
    InstallReports(project);
    InstallNoRemoteSave(project);
    // The states are bound after the services of all features.
    InstallStates(project);
}

// Binds into the container of a mission, and is handed that one instead of the container of the
// program. What is bound here must not be needed by a service that lives longer than the mission.
void MissionInstaller::Install(Container& mission) {
    InstallFinanceInMission(mission);
    InstallCatalogueInMission(mission);
    InstallShop(mission);
    InstallOffers(mission);
    InstallSaving(mission);
    InstallEvents(mission);
    InstallMissionControllers(mission);
    InstallBuildingsInMission(mission);
    InstallScene(mission);
    InstallDormantScene(mission);
    InstallOrders(mission);
    InstallManagerScreens(mission);
    InstallOrdersScreen(mission);
    InstallUpgrades(mission);
    InstallDormantScreens(mission);
    InstallMap(mission);
    InstallVideoChannels(mission);
    InstallVideoBonuses(mission);
    InstallProductionBonuses(mission);
    InstallDailyBonus(mission);
    InstallOfflineBonuses(mission);
    InstallGuides(mission);
    InstallQuests(mission);
    InstallActivitiesInMission(mission);
    InstallQuestScreens(mission);
    InstallQuestHelper(mission);
    InstallRating(mission);
    InstallReportsInMission(mission);
    // The only step that takes something from the scene: the panel is a field of this behaviour,
    // so the reference must be set before Install runs.
    InstallHud(mission, _moneyPanelView);
    InstallReminders(mission);
    InstallTutorial(mission);
    // Comes last, when everything else of the mission has been bound.
    InstallPlayState(mission);
}

} // namespace Client
