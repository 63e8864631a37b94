// What the game consists of. The order counts: saved models load, services start and processors are asked in the order
// of their binding.
#include "app/installers.h"

#include "activities/install.h"
#include "analytics/install.h"
#include "analytics/reporters/install.h"
#include "app/states/install.h"
#include "app/views/loading_view.h"
#include "base/services/container.h"
#include "bonuses/daily/install.h"
#include "bonuses/ladder/install.h"
#include "bonuses/offline/install.h"
#include "bonuses/video/install.h"
#include "buildings/install.h"
#include "economy/ads/install.h"
#include "economy/catalogue/install.h"
#include "economy/chests/install.h"
#include "economy/finance/install.h"
#include "engine/scene/template.h"
#include "framework/dormant/models_cache_service.h"
#include "game/events/install.h"
#include "game/missions/install.h"
#include "game/quality/install.h"
#include "game/saving/install.h"
#include "game/world/install.h"
#include "guides/install.h"
#include "hud/install.h"
#include "orders/install.h"
#include "quests/helper/install.h"
#include "quests/install.h"
#include "quests/screens/install.h"
#include "scene/dormant/overlays/scene_overlay_factory.h"
#include "scene/install.h"
#include "screens/dormant/install.h"
#include "screens/managers/install.h"
#include "screens/map/install.h"
#include "screens/upgrades/install.h"
#include "services/consent/install.h"
#include "services/rating/install.h"
#include "services/reminders/install.h"
#include "services/remote/install.h"
#include "services/reports/install.h"
#include "shop/install.h"
#include "shop/offers/install.h"
#include "tutorial/install.h"
#include "ui/install.h"

namespace Client {

void RootInstaller::Install(Container& project) {
    project.Bind<AssetProvider>().AsSelf();
    project.Bind<ModelsCacheService>().AsSelf();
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
    InstallStates(project);
}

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
    mission.Bind<SceneOverlayFactory>().AsSelf().As<IAsyncInitializable>();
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
    InstallHud(mission, _moneyPanelView);
    InstallReminders(mission);
    InstallTutorial(mission);
    InstallPlayState(mission);
}

} // namespace Client
