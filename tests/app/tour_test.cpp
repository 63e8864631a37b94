#include "bonuses/ladder/production_bonus_controller.h"
#include "bonuses/video/test_bonuses.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/ads/components.h"
#include "game/missions/mission_change_controller.h"
#include "harness/checks/view_faults.h"
#include "harness/tour.h"
#include "quests/quests_controller.h"

#include <gmock/gmock.h>

using namespace Client;

namespace {

// Every feature has its corner of the main screen. Here they all speak at once.
TEST_P(Tour, MainScreenAtItsFullest) {
    Game.AllowOffers();
    Game.Start();
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    TestBonuses bonuses(Game);
    bonuses.BuildUp();
    Game.Mission().SetFlag<CNoAdsPurchased>(true);
    Game.Get<ProductionBonusController>().BuyAsync().Forget();
    bonuses.Tap("GetRewardsView/../Take");
    Game.Mission().SetFlag<CNoAdsPurchased>(false);
    Game.Run(2);
    for (const BonusType type : {BonusType::DoubleIncome, BonusType::ManagerCards, BonusType::ExtraIncome})
        ASSERT_TRUE(bonuses.Offer(type));
    LookFromAfar();
    Look("main-crowded", "MainView");

    Give(GameResourceId::SoftCurrency, 100'000);
    auto& upgrades = Game.Get<BuildingUpgradeProcessor>();
    upgrades.OpenBuilding(Game.Slot("Press_01"));
    for (int i = 0; i < 3; ++i) upgrades.PurchaseCheapestChild(ChildType::GPoint, Game.Slot("Sector_01"));
    auto& quests = Game.Get<QuestsController>();
    for (const int shown : {0, 1}) quests.CompleteTask(quests.AllTasks()[shown]->Id());
    Look("main-fullest", "MainView");
    for (const char* panel : {"QuestPanelView", "QuestPopupView", "OffersPanelView", "ChannelPanelView"})
        EXPECT_THAT(ViewFaults(ByName::One(panel)), testing::IsEmpty()) << panel;
}

} // namespace
