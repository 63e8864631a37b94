#include "data/definitions/db_context.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "harness/tour.h"
#include "shop/chests/open_chest_screen.h"
#include "shop/rewards/get_rewards_screen.h"

using namespace Client;

namespace {

TEST_P(Tour, Rewards) {
    Game.Start();
    const auto take = [this](const Task<>& shown, const std::string& picture) {
        Game.RunUntil([this] { return Game.CanTouch("GetRewardsView/../Take"); });
        Look(picture, "GetRewardsView");
        Tap("GetRewardsView/../Take");
        Game.RunUntil(shown);
    };
    take(Game.Get<FinanceProcessor>().ProcessAsync(GameResourceReward::Upgrade(48)), "reward");

    const auto pack = std::make_shared<PackReward>(
        std::vector<RewardPtr>{GameResourceReward::Hard(5), GameResourceReward::Soft(125'000),
            std::make_shared<NoAdsReward>(), std::make_shared<ChestReward>(DbEntityId("chest_large"))});
    take(Game.Get<ScreenManager>().ShowAndWaitAsync<GetRewardsScreen>({.Reward = pack}), "rewards");
}

TEST_P(Tour, Chests) {
    Game.Start();
    for (const ChestDefinition* kind : Game.Get<const IDbContext>().All<ChestDefinition>()) {
        const auto chest = std::make_shared<ChestReward>(kind->Id);
        if (kind->Id == ChestReward::EmptyChest) chest->AdditionalRewards = {GameResourceReward::Soft(2600)};
        const Task<> grant = Game.Get<FinanceProcessor>().ProcessAsync(chest);

        Game.RunUntil([this] { return Game.CanTouch("OpenChestView/../_btBegin"); });
        Look(kind->Id.Id() + "-closed", "OpenChestView");
        Tap("OpenChestView/../_btBegin");
        Game.RunUntil([this] { return Game.CanTouch("OpenChestView/../_btContinue"); });
        Look(kind->Id.Id() + "-open", "OpenChestView");
        Tap("OpenChestView/../_btContinue");
        Game.RunUntil(grant);
    }
    Game.RunUntil([this] { return Game.Text("_softCurrency/Amount") == "2600"; }, 2); // it has rested during each
}

} // namespace
