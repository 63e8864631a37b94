/*
 * Plays through windows that greet or reward a player and calls Look at the stages with a name and
 * the view expected there. The scenes share the Tour fixture: coming back after hours away, a time
 * skip, the daily gift and the ladder of production bonuses. Tap and Run move a scene on, while
 * flags and components are set directly on the mission to bring about the state that a scene
 * needs.
 */
#include "bonuses/daily/daily_bonus_controller.h"
#include "bonuses/daily/daily_bonus_ecs_model.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/ads/components.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/contexts/game_context.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "harness/tour.h"
#include "shop/income/components.h"

using namespace Client;
using namespace std::chrono_literals;

TEST_P(Tour, WelcomeBack) {
    Game.AllowWelcome();
    Game.Start();
    // Without these two tags neither the daily bonus nor the offers should come up in front of the
    // welcome window.
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::DailyBonus, false);
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::Offers, false);
    Game.Run(1);
    Game.Pass(9h + 20min);
    Game.Run(2);
    Look("welcome-back", "WelcomeBackView");
    Tap("WelcomeBackView/../Take");
    Game.Run(1);
    Look("time-away-paid", "IdleTimeView");
    Tap("IdleTimeView/../_btContinue");

    Game.Run(1);
    Game.Mission().Add<COfflineRewardPurchased>();
    Game.Pass(2h);
    Game.Run(2);
    Look("welcome-back-with-watch", "WelcomeBackView");
}

TEST_P(Tour, TimeSkip) {
    Game.Start();
    // 4800 seconds, so one hour and twenty minutes of income.
    const auto skip = std::make_shared<IdleTimeReward>(4800);
    skip->ViewId = "shop-skip-long";
    Game.Get<FinanceProcessor>()
        .ProcessAsync(skip, true, {.RewardScreenType = RewardScreenType::IdleTimeScreen})
        .Forget();
    Game.Run(1);
    Look("time-skip", "IdleTimeView");
}

TEST_P(Tour, DailyGift) {
    Game.Start();
    Game.Mission().Set<CLastDailyBonusId>(DbEntityId("3"));
    Game.Get<DailyBonusController>().TryShowDailyBonusAsync(true).Forget();
    Look("daily-gift", "DailyBonusView");
}

TEST_P(Tour, Ladder) {
    Game.Start();
    Game.Get<BuildingUpgradeProcessor>().OpenBuilding(Game.Slot("Shredder_01"));
    Game.Slot("Shredder_01").Set<CLevelIncome>(30);
    Tap("MainView/../X2Bonus/Button");
    Look("ladder", "ProductionBonusView");
    Game.Mission().SetFlag<CNoAdsPurchased>(true);
    Tap("ProductionBonusView/../_btWatchAds");
    Game.Run(1);
    Look("ladder-reward", "GetRewardsView");
    Tap("GetRewardsView/../Take");
    Look("ladder-climbed", "ProductionBonusView");

    // One more step is bought here, and its reward may bring a chest, so the chest's buttons are
    // tapped as well before the ladder is looked at again.
    for (const char* button : {"ProductionBonusView/../_btWatchAds", "GetRewardsView/../Take",
             "OpenChestView/../_btBegin", "OpenChestView/../_btContinue"})
        Game.TapSoon(button, 15);
    Game.Mission().Remove<CNoAdsPurchased>();
    Look("ladder-top", "ProductionBonusView");
}
