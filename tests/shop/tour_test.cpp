/*
 * Walks through the shop, the reward window and the chests as a player would, and takes a picture
 * at each stop. Each walk starts its own game, waits until a button can be touched, looks, and
 * taps on. Windows are closed or their tasks awaited before the next one opens, since a picture
 * would otherwise show two at once. The walks check little beyond that: mostly they fail when a
 * window does not come or does not close.
 */
#include "data/definitions/db_context.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "game/missions/mission_change_controller.h"
#include "harness/tour.h"
#include "shop/bank/bank_category_widget.h"
#include "shop/chests/open_chest_screen.h"
#include "shop/income/income_rewards.h"
#include "shop/rewards/get_rewards_screen.h"

using namespace Client;

namespace {

TEST_P(Tour, Shop) {
    Game.Start();
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3"))); // it has the most offers
    TapOnIsland("Shredder_01/../_buyButton");
    // The first picture is taken with these few, the next after 495 more, so prices are seen both
    // out of reach and affordable.
    Give(GameResourceId::HardCurrency, 5);
    Game.Run(2);
    Tap("MainView/../Bank/Button");
    Look("shop-poor", "BankView");
    Give(GameResourceId::HardCurrency, 495);
    Look("shop", "BankView");
    Game.Tap(Game.Find<BankCategoryWidget>("BankView/../Chests")->Root().Child(1).Child("Face/Tile/_btInfo")->Object());
    Game.Run(0.5);
    EXPECT_TRUE(Game.IsShown("Tooltips/../_bubble"));
    Game.Picture("shop-chest-" + GetParam().Name());
    Tap("BankView/../Close");

    Game.Get<BankItemController>()
        .ProcessRewardAsync(Game.Get<const IDbContext>().Get<BankItemDefinition>(DbEntityId("302")), false, true)
        .Forget();
    // The reward above was not awaited. That the button can be touched again is the sign to go on.
    Game.RunUntil([this] { return Game.CanTouch("_softCurrency/Add"); });
    Tap("_softCurrency/Add");
    Look("shop-time", "BankView");
    Tap("BankView/../Close");
    Game.RunUntil([this] { return Game.CanTouch("_hardCurrency/Add"); });
    Tap("_hardCurrency/Add");
    Look("shop-pearls", "BankView");
    Tap("_pTabs/Offers");
    Look("shop-offers", "BankView");
    Tap("BankView/../Close");
    // The bank has to be gone before the reward window is asked for.
    Game.RunUntil([this] { return !Game.IsShown("BankView"); });

    const auto bonuses = std::make_shared<PackReward>(
        std::vector<RewardPtr>{std::make_shared<DoubleIncomeReward>(), std::make_shared<OfflineIncomeReward>()});
    Game.Get<ScreenManager>().ShowAsync<GetRewardsScreen>({.Reward = bonuses}).Forget();
    Game.RunUntil([this] { return Game.CanTouch("GetRewardsView/../Take"); });
    Look("shop-bonuses", "GetRewardsView");
}

TEST_P(Tour, Rewards) {
    Game.Start();
    const auto take = [this](const Task<>& shown, const std::string& picture) {
        Game.RunUntil([this] { return Game.CanTouch("GetRewardsView/../Take"); });
        Look(picture, "GetRewardsView");
        Tap("GetRewardsView/../Take");
        // The task ends only after the window has closed, so the next reward starts from a clear
        // screen.
        Game.RunUntil(shown);
    };
    take(Game.Get<FinanceProcessor>().ProcessAsync(GameResourceReward::Upgrade(48)), "reward");

    // Four kinds of reward share one picture, among them an amount of six digits, which needs the
    // most room.
    const auto pack = std::make_shared<PackReward>(
        std::vector<RewardPtr>{GameResourceReward::Hard(5), GameResourceReward::Soft(125'000),
            std::make_shared<NoAdsReward>(), std::make_shared<ChestReward>(DbEntityId("chest_large"))});
    take(Game.Get<ScreenManager>().ShowAndWaitAsync<GetRewardsScreen>({.Reward = pack}), "rewards");
}

TEST_P(Tour, Chests) {
    Game.Start();
    for (const ChestDefinition* kind : Game.Get<const IDbContext>().All<ChestDefinition>()) {
        const auto chest = std::make_shared<ChestReward>(kind->Id);
        // This kind is given a reward of its own, or there would be no card to look at. The last
        // check of the test counts on the same 2600.
        if (kind->Id == ChestReward::EmptyChest) chest->AdditionalRewards = {GameResourceReward::Soft(2600)};
        const Task<> grant = Game.Get<FinanceProcessor>().ProcessAsync(chest);

        Game.RunUntil([this] { return Game.CanTouch("OpenChestView/../_btBegin"); });
        Look(kind->Id.Id() + "-closed", "OpenChestView");
        Tap("OpenChestView/../_btBegin");
        Game.RunUntil([this] { return Game.CanTouch("OpenChestView/../_btContinue"); });
        Look(kind->Id.Id() + "-open", "OpenChestView");
        // The condition acts as well as asks: whenever the button can be touched it is tapped,
        // page after page, until the grant has ended.
        Game.RunUntil([&] { // a full one has several pages
            if (Game.CanTouch("OpenChestView/../_btContinue")) Tap("OpenChestView/../_btContinue");
            return grant.HasEnded();
        });
    }
    Game.RunUntil([this] { return Game.Text("_softCurrency/Amount") == "2600"; }, 2); // it has rested during each
}

} // namespace
