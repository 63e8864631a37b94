/*
 * Runs finance inside the real game to see what outlives a restart: balances, a gift from an
 * update action, and faults in the content. Only the reward window is replaced, by one that notes
 * what it shows. Content is added while the game is down, since it takes effect at the next start.
 * The window belongs to the fixture and not to the game, so its list goes on growing across
 * restarts.
 */
#include "economy/finance/finance_helper.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance_test.h"
#include "economy/floor.h"
#include "framework/flow/loading_screen.h"
#include "harness/real_game.h"

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class FinanceInGame : public testing::Test {
protected:
    FinanceInGame() {
        _game.Replace<INoticeProcessor>(_window);
        _game.Start();
    }

    BigInt Owned(const GameResourceId& id) { return _game.Get<FinanceModel>().Get(id); }

    // From the next start on, the game has an update action that gives this resource.
    void AddGift(const std::string& resource, int amount) {
        // The raw string is interrupted twice, to put in the resource as a quoted id and the
        // amount as a bare JSON number.
        _game.AddContent("definitions/UpdateActionDefinition.json", R"({
            "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition",
            "items": [{"$type": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "id": "sorry", "actions": [
                {"$type": "Vantor.Client.UpdateActions.Definitions.Actions.TakeRewardUpdateActionDef", "reward":
                    {"$type": "#s6yAI7hG80C7l1O2rTvDpA==", "id": ")" + resource +
                                                                        R"(", "amount": )" + std::to_string(amount) +
                                                                        "}}]}]}");
    }

    // Declared before the game, so that the game that uses it is destroyed first.
    RewardWindow _window;
    RealGame _game;
};

TEST_F(FinanceInGame, WhatIsGrantedAndPaidComesBackAfterARestart) {
    auto& finance = _game.Get<FinanceProcessor>();
    // Far beyond 64 bits, so the balance survives only if it is saved as a big integer.
    const BigInt fortune = BigInt::Parse("123456789012345678901234567890").value();
    finance.ProcessAsync(std::make_shared<GameResourceBigReward>(GameResourceId::SoftCurrency, fortune)).Result();
    const Task<> pearls = finance.ProcessAsync(GameResourceReward::Hard(25));
    finance.ProcessAsync(GameResourceReward::Upgrade(10)).Forget();
    // Both grants were asked for, but windows open one at a time: the second waits until the first
    // has closed.
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=25"));
    _game.RunUntil(pearls);
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=25", "UpgradeCurrency=10"));

    const PricePtr price = GameResourcePrice::Hard(20);
    EXPECT_EQ(finance.GetLabel(price), "<sprite name=pearl>20");
    EXPECT_EQ(finance.GetLabel(std::make_shared<FreePrice>()), "FREE");
    _game.RunUntil(_game.Get<FinanceHelper>().ProcessAsync({price, GameResourcePrice::Soft(90)}, "test"));
    // 25 - 20 leaves 5 pearls, too few to pay the same price again.
    EXPECT_FALSE(finance.IsEnough(price));

    _game.Restart();
    EXPECT_EQ(Owned(GameResourceId::SoftCurrency), fortune - 90);
    EXPECT_EQ(Owned(GameResourceId::HardCurrency), 5);
    EXPECT_EQ(Owned(GameResourceId::UpgradeCurrency), 10);
}

TEST_F(FinanceInGame, TheGiftOfANewBuildComesOnceToThoseWhoQuitAtItsWindow) {
    _game.Quit();
    AddGift("HardCurrency", 30);
    _game.Launch();
    _game.RunUntil([&] { return !_window.Shown.empty(); });
    // Half a second into a window that stays for one, so the restart below comes while it is still
    // open.
    _game.Run(0.5);
    EXPECT_FALSE(_game.Get<ILoadingView>().IsVisible()); // or nobody could close that window
    _game.Restart();
    // 30 and not 60: the gift had been given and marked as taken before its window closed.
    EXPECT_EQ(Owned(GameResourceId::HardCurrency), 30);
    EXPECT_EQ(_window.Shown.size(), 1u);
}

TEST_F(FinanceInGame, TheContentCheckFindsAResourceThatDoesNotExist) {
    _game.Quit();
    AddGift("Gold", 1);
    _game.Start();
    // An unknown resource does not stop the start; it is logged, and the errors have to be taken
    // from the game here.
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Unknown resource 'Gold'")));

    std::vector<std::string> faults;
    CheckPricesAndRewards(_game.Get<IDbContext>(), faults);
    // The content check names the table, the row and the path to the faulty field.
    EXPECT_THAT(faults, ElementsAre("UpdateActionDefinition 'sorry': actions[0].reward: Unknown resource 'Gold'"));
}

} // namespace
