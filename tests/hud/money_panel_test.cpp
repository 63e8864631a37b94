/*
 * Runs a whole game and reads the money panel's text to check how the shown amount follows the
 * balance in FinanceModel. Each test calls Start first, because the fixture does not start the
 * game by itself. Earn then changes the balance in the model, Run lets game time pass, and Coins
 * reads what the panel shows at that moment. The lengths of the runs are thus part of the checks:
 * another length would look at another point of the count.
 */
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/rewards/reward_view_options.h"
#include "economy/notices/notice_controller.h"
#include "game/world/game_tags.h"
#include "harness/checks/shop_shelf.h"
#include "harness/real_game.h"
#include "hud/money/money_panel_view.h"
#include "ui/screens/screen_manager.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;

namespace {

class MoneyPanel : public testing::Test {
protected:
    void Start() {
        _game.Start();
        _game.Run(0.5);
    }
    void Earn(const BigInt& coins, const RewardViewOptions* options = nullptr) {
        _game.Get<FinanceModel>().Change(GameResourceId::SoftCurrency, coins, options);
    }
    std::string Coins() { return _game.Text("_softCurrency/Amount"); }
    void Tap(const std::string& name) {
        _game.Tap(name);
        _game.Run(0.5);
    }

    RealGame _game;
};

TEST_F(MoneyPanel, CountsEightyASecondButNeverForLongAndBeginsWithWhatWasSaved) {
    Start();
    Earn(40);
    // At eighty a second, 0.25 s shows 20 of the 40 coins. The next run makes it 0.55 s, just past
    // the 0.5 s that all 40 need.
    _game.Run(0.25);
    EXPECT_NEAR(std::stoi(Coins()), 20, 1);
    _game.Run(0.3);
    EXPECT_EQ(Coins(), "40");

    _game.Give(GameResourceId::HardCurrency, 2'000'000);
    for (int i = 0; i < 7; ++i) { // other income does not hold it up
        // At i == 5 the time passed is 5 * 0.102 = 0.51 s, and at i == 6 it is 0.662 s, so the two
        // million must arrive between these two.
        EXPECT_EQ(_game.Text("_hardCurrency/Amount") == "2.00 b", i == 6) << i;
        Earn(1);
        _game.Run(0.102 + (i == 5 ? 0.05 : 0));
    }
    _game.Restart();
    // The 40 from before and seven from the loop, read without a Run in between, so the panel may
    // not count up from 0 again.
    EXPECT_EQ(Coins(), "47");
}

TEST_F(MoneyPanel, CountsARewardWhenItHasFlownIn) {
    Start();
    const RewardViewOptions flying{.RewardViewArgs = RewardViewArgs{GameResourceId::SoftCurrency, {}}};
    Earn(500, &flying);
    _game.Run(0.3);
    EXPECT_EQ(Coins(), "0");
    _game.RunUntil([this] { return Coins() == "500"; }, 5);

    const IMoneyFxTarget& targets = _game.Get<IMoneyFxTarget>();
    EXPECT_EQ(targets.GetTargetPos(GameResourceId::ActivityCurrency), Vec2(ByName::One("Wind/Icon").Tm().Position()));
    EXPECT_EQ(targets.GetTargetPos(GameResourceId::Scores), Vec2(0));
    EXPECT_THAT(_game.TakeErrors(), testing::ElementsAre(testing::HasSubstr("Can not find game resource fx target")));
}

TEST_F(MoneyPanel, WaitsWithItsCountWhileANoticeIsShown) {
    Start();
    Earn(30);
    Earn(5); // other income gives nothing away
    // Raised before any time has passed, so the panel is still at 0 and has to stay there.
    _game.Get<NoticeController>().NoticeVisibleChanged.Raise(true);
    Earn(5);
    _game.Run(1);
    EXPECT_EQ(Coins(), "0");
    _game.Get<NoticeController>().NoticeVisibleChanged.Raise(false);
    _game.Run(1);
    EXPECT_EQ(Coins(), "40");

    Earn(-30); // what has been paid for with them
    _game.Get<NoticeController>().NoticeVisibleChanged.Raise(true);
    _game.Run(1);
    EXPECT_EQ(Coins(), "40");
    _game.Get<NoticeController>().NoticeVisibleChanged.Raise(false);
    _game.Run(1);
    EXPECT_EQ(Coins(), "10");
}

TEST_F(MoneyPanel, RestsOnlyOnAmountsThatThePlayerHasHadWhenNoticesFollowOneAnother) {
    Start();
    const auto present = [this](int coins) {
        Earn(coins);
        _game.Get<NoticeController>().NoticeVisibleChanged.Raise(true);
        _game.Run(0.5);
        const std::string meanwhile = Coins();
        // Only 0.05 s pass between two notices, too little to count 2600 to the end. The next
        // notice must still find the panel at 2600 and not at a number in between.
        _game.Get<NoticeController>().NoticeVisibleChanged.Raise(false);
        _game.Run(0.05);
        return meanwhile;
    };
    EXPECT_EQ(present(2600), "0");
    EXPECT_EQ(present(400), "2600");
    EXPECT_EQ(present(0), "3000");
}

TEST_F(MoneyPanel, IsHiddenBehindTheSettingsAndUpToDateAfterwards) {
    Start();
    _game.Tap("_btSettings");
    EXPECT_FALSE(_game.IsShown("_softCurrency"));
    _game.Run(0.5);
    Earn(900);
    // No Run after Earn: a hidden panel takes the new amount at once.
    EXPECT_EQ(Coins(), "900");
    Tap("SettingsView/../Close");
    EXPECT_TRUE(_game.IsShown("_softCurrency"));
}

TEST_F(MoneyPanel, CountsDownWhatIsSpent) {
    Start();
    Earn(9000);
    _game.Run(1);
    Earn(-40);
    _game.Run(0.25);
    EXPECT_NEAR(std::stoi(Coins()), 8980, 1);
    _game.Run(0.3);
    EXPECT_EQ(Coins(), "8960");

    Earn(-8000);
    _game.Run(0.1);
    EXPECT_GT(std::stoi(Coins()), 960);
    // The target moves from 960 to 970 while the number is still falling towards it.
    Earn(10); // amid the count
    _game.Run(1);
    EXPECT_EQ(Coins(), "970");
}

TEST_F(MoneyPanel, LeadsToTheShopFromTheMainScreenAndTheManagers) {
    Start();
    Tap("MainView/../Orders/Button");
    EXPECT_FALSE(_game.IsShown("_hardCurrency/Add"));
    _game.Back();
    _game.Run(0.5);
    EXPECT_TRUE(_game.IsShown("MainView/../Bank"));
    Tap("MainView/../Managers/Button");
    Tap("_hardCurrency/Add");
    EXPECT_EQ(ShelfInSight(_game), "Hard");
}

} // namespace
