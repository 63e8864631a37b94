/*
 * Fills one type registry for the whole program. DescribeTypes hands the same registry to each
 * feature's function in turn, then to three classes that describe themselves; two of those
 * descriptions stand here. A feature whose call is left out stays unknown to the registry.
 */
#include "app/types.h"

#include "activities/floor.h"
#include "analytics/dormant/floor.h"
#include "animation/floor.h"
#include "app/installers.h"
#include "app/mission_ecs_installer.h"
#include "app/views/loading_view.h"
#include "bonuses/dormant/floor.h"
#include "bonuses/floor.h"
#include "buildings/floor.h"
#include "data/floor.h"
#include "economy/floor.h"
#include "ecs/floor.h"
#include "engine/floor.h"
#include "engine/scene/behaviour_type.h"
#include "framework/floor.h"
#include "game/dormant/floor.h"
#include "game/floor.h"
#include "game/saving/profile_storage_migrator.h"
#include "guides/floor.h"
#include "hud/floor.h"
#include "orders/floor.h"
#include "quests/floor.h"
#include "scene/floor.h"
#include "screens/dormant/floor.h"
#include "screens/floor.h"
#include "services/floor.h"
#include "shop/floor.h"
#include "tutorial/floor.h"
#include "ui/floor.h"

namespace Client {

void MissionInstaller::Describe(TypeRegistry& types) {
    // The strings are names of their own, apart from the C++ identifiers: renaming the class or
    // the member does not change them.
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
    // The migration steps are obtained before DescribeSave runs, from a registry that by then has
    // been through the engine, ECS and data descriptions. Moving this line up would hand Steps a
    // smaller registry.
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
    // These describe themselves through static members, which can name private fields; a free
    // function could not.
    LoadingView::Describe(types);
    MissionInstaller::Describe(types);
    MissionEcsInstaller::Describe(types);
}

} // namespace Client
