#include "app/types.h"

#include "activities/types.h"
#include "analytics/dormant/types.h"
#include "animation/types.h"
#include "app/installers.h"
#include "app/mission_ecs_installer.h"
#include "app/views/loading_view.h"
#include "bonuses/daily/types.h"
#include "bonuses/dormant/types.h"
#include "bonuses/ladder/types.h"
#include "bonuses/offline/types.h"
#include "bonuses/video/types.h"
#include "buildings/types.h"
#include "data/types.h"
#include "economy/ads/types.h"
#include "economy/catalogue/types.h"
#include "economy/chests/types.h"
#include "economy/finance/types.h"
#include "ecs/types.h"
#include "engine/scene/behaviour_type.h"
#include "engine/types.h"
#include "framework/types.h"
#include "game/adaptive/types.h"
#include "game/dormant/types.h"
#include "game/events/types.h"
#include "game/missions/types.h"
#include "game/quests/types.h"
#include "game/saving/profile_storage_migrator.h"
#include "game/saving/types.h"
#include "game/works/types.h"
#include "game/world/types.h"
#include "guides/types.h"
#include "hud/types.h"
#include "orders/screen/types.h"
#include "orders/types.h"
#include "quests/helper/types.h"
#include "quests/screens/types.h"
#include "quests/types.h"
#include "scene/types.h"
#include "screens/dormant/types.h"
#include "screens/managers/types.h"
#include "screens/map/types.h"
#include "screens/upgrades/types.h"
#include "services/consent/types.h"
#include "services/rating/types.h"
#include "services/remote/types.h"
#include "shop/types.h"
#include "tutorial/types.h"
#include "ui/types.h"

namespace Client {

void MissionInstaller::Describe(TypeRegistry& types) {
    Engine::BehaviourType<MissionInstaller>(types, "Client.Mission.MissionInstaller")
        .Field("_moneyPanelView", &MissionInstaller::_moneyPanelView);
}

void MissionEcsInstaller::Describe(TypeRegistry& types) {
    Engine::BehaviourType<MissionEcsInstaller>(types, "Client.Mission.MissionEcsInstaller");
}

void DescribeTypes(TypeRegistry& types) {
    Engine::DescribeEngine(types);
    QEcs::DescribeEcs(types);
    DescribeData(types);
    DescribeSave(types, ProfileStorageMigrator::Steps(types));
    DescribeFramework(types);
    DescribeAdaptiveItems(types);
    DescribeUI(types);
    DescribeDormantAnalytics(types);
    DescribeFinance(types);
    DescribeCatalogue(types);
    DescribeChests(types);
    DescribeAds(types);
    DescribeWorld(types);
    DescribeWorks(types);
    DescribeQuestRecords(types);
    DescribeSaving(types);
    DescribeEvents(types);
    DescribeMissions(types);
    DescribeDormantGame(types);
    DescribeBuildings(types);
    DescribeAnimation(types);
    DescribeScene(types);
    DescribeShop(types);
    DescribeOrders(types);
    DescribeUpgrades(types);
    DescribeOrdersScreen(types);
    DescribeManagerScreens(types);
    DescribeMap(types);
    DescribeDormantScreens(types);
    DescribeVideoBonuses(types);
    DescribeProductionBonuses(types);
    DescribeDailyBonus(types);
    DescribeOfflineBonuses(types);
    DescribeDormantBonuses(types);
    DescribeGuides(types);
    DescribeQuests(types);
    DescribeActivities(types);
    DescribeQuestHelper(types);
    DescribeQuestScreens(types);
    DescribeConsent(types);
    DescribeRating(types);
    DescribeRemoteSave(types);
    DescribeHud(types);
    DescribeTutorial(types);
    LoadingView::Describe(types);
    MissionInstaller::Describe(types);
    MissionEcsInstaller::Describe(types);
}

} // namespace Client
