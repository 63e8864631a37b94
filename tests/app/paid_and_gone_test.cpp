#include "bonuses/ladder/production_bonus_controller.h"
#include "bonuses/video/test_bonuses.h"
#include "buildings/model/weights.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/save/player_profile_service.h"
#include "economy/ads/components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "harness/shortcuts/edited_table.h"
#include "orders/screen/orders_screen.h"
#include "screens/managers/detail/manager_detail_screen.h"

#include <gtest/gtest.h>

using namespace Client;
using namespace std::chrono_literals;

namespace {

// The game ends in the very frame in which the player has paid, with a save as its last deed. The next start must find
// what was paid for.
class PaidAndGone : public testing::Test {
protected:
    static constexpr int Plenty = 1000;

    PaidAndGone() {
        Game.AllowWelcome();
        EditTable(Game, "DailyBonusDefinition", [](auto& gifts) { gifts.clear(); });
        Game.Start();
        Bonuses.BuildUp();
        for (const GameResourceId& id : {GameResourceId::HardCurrency, GameResourceId::UpgradeCurrency})
            Game.Get<FinanceModel>().Set(id, Plenty);
    }

    double Amount(const GameResourceId& id) { return Game.Amount(id).ToDouble(); }
    double Coins() { return Amount(GameResourceId::SoftCurrency); }
    double Pearls() { return Amount(GameResourceId::HardCurrency); }
    double Cogs() { return Amount(GameResourceId::UpgradeCurrency); }
    bool HasPaid() { return Pearls() < Plenty || Cogs() < Plenty || Game.Mission().GetValue<CShowedAdsCount>() > 0; }

    void EndWhenPaid() {
        Game.RunUntil([this] { return HasPaid(); });
        Game.Get<PlayerProfileService>().Save(false);
        Game.Get<PlayerProfileService>().Flush();
        Game.Die();
        Game.Start();
        EXPECT_TRUE(HasPaid());
    }

    Entity& OpenOffer(BonusType type) {
        Entity& channel = *Bonuses.Offer(type);
        Bonuses.Open(channel);
        return channel;
    }
    void TapInOrders(const std::string& name) {
        Game.RunUntil(Game.Get<ScreenManager>().ShowAsync<IOrdersScreen>());
        Bonuses.Tap(name);
    }

    RealGame Game;
    TestBonuses Bonuses{Game};
    TestOrders Orders{Game};
};

} // namespace

TEST_F(PaidAndGone, CoinsOfAVideoOffer) {
    const double due = Coins() + OpenOffer(BonusType::GetSoft).GetValue<CGameResReward>()->Gain().ToDouble();
    Bonuses.Buy();
    EndWhenPaid();
    EXPECT_GE(Coins(), due);
}

TEST_F(PaidAndGone, PearlsOfAVideoOffer) {
    const auto due = Plenty + OpenOffer(BonusType::BonusGold).GetValue<CGameResReward>()->Gain().ToInt64();
    Bonuses.Watch();
    EndWhenPaid();
    EXPECT_EQ(Pearls(), due);
}

TEST_F(PaidAndGone, CardsOfAVideoOffer) {
    const DbEntityId manager = OpenOffer(BonusType::ManagerCards).GetValue<CManagerCardReward>()->Id;
    Bonuses.Buy();
    EndWhenPaid();
    EXPECT_GE(GetManager(Game.Mission(), manager)->GetValue<CCardCount>(), 4);
}

TEST_F(PaidAndGone, WasteOfAVideoOffer) {
    OpenOffer(BonusType::AddRes);
    Bonuses.Watch();
    EndWhenPaid();
    EXPECT_GT(CalcWeightPercent(*GetPier(Game.Mission())), 30);
}

TEST_F(PaidAndGone, AnOrderWithAChest) {
    Orders.Offer();
    TapInOrders("Big/../_btWatchAds");
    EndWhenPaid();
    const Entity& order = *Orders.Order(TradeOrderType::Manual);
    EXPECT_TRUE(IsOrderActive(order));
    EXPECT_EQ(GetFirstVariant(order)->first, TradeOrderSize::Big);
}

TEST_F(PaidAndGone, ASpecialOrder) {
    Orders.Offer();
    TapInOrders("_specialChapter/../_btChoose/_btWatchAds");
    EndWhenPaid();
    EXPECT_TRUE(IsOrderActive(*Orders.Order(TradeOrderType::Special)));
}

TEST_F(PaidAndGone, TheWaitForAnOrder) {
    TapInOrders("_manualChapter/../_hardPayButton/../_btBuy");
    EndWhenPaid();
    Game.Run(0.1);
    EXPECT_TRUE(Orders.Is(TradeOrderType::Manual, TradeOrderState::NotStarted));
}

TEST_F(PaidAndGone, TheDoubledRewardOfAnOrder) {
    Orders.Offer();
    TapInOrders("Small/../_btBuy");
    Game.RunUntil([&] { return Orders.Is(TradeOrderType::Manual, TradeOrderState::RewardNotReceived); });
    Bonuses.Tap("_manualChapter/../_multiplyReward/_btWatchAds");
    EndWhenPaid();
    if (Orders.Is(TradeOrderType::Manual, TradeOrderState::RewardNotReceived))
        TapInOrders("_manualChapter/../_takeReward");
    Game.Run(0.1);
    EXPECT_EQ(Pearls(), Plenty + 14);
}

TEST_F(PaidAndGone, AStepOfTheLadder) {
    Game.Get<ProductionBonusController>().BuyAsync().Forget();
    EndWhenPaid();
    EXPECT_EQ(Game.Get<ProductionBonusController>().GetActiveBonusIndex(), 0);
}

TEST_F(PaidAndGone, APackOfTheShop) {
    const auto* pack = Game.Get<const IDbContext>().Get<BankItemDefinition>(DbEntityId("offer_start"));
    Game.Get<BankItemController>().BuyItemAsync(pack).Forget();
    EndWhenPaid();
    EXPECT_GT(Cogs(), Plenty + 50); // with those of its chest
    int cards = 0;
    for (const Entity& manager : Game.Mission().AllOf<CManager>()) cards += manager.GetValue<CCardCount>();
    EXPECT_GE(cards, 10);
}

TEST_F(PaidAndGone, ALevelOfAManager) {
    const DbEntityId wren("Wren");
    GetManager(Game.Mission(), wren)->Set<CCardCount>(Plenty);
    Game.RunUntil(Game.Get<ScreenManager>().ShowAsync<IManagerDetailScreen>({.ManagerId = wren}));
    const double wind = Amount(GameResourceId::ActivityCurrency);
    Bonuses.Tap("ManagerDetailView/../_btUpgrade");
    EndWhenPaid();
    EXPECT_EQ(GetManager(Game.Mission(), wren)->GetValue<CManagerLevel>(), 2);
    EXPECT_GT(Amount(GameResourceId::ActivityCurrency), wind);
}

TEST_F(PaidAndGone, MoreForTheTimeAway) {
    Game.StayAway(1h);
    Game.RunUntil([&] { return Game.IsShown("WelcomeBackView"); });
    const double plain =
        Game.Get<BuildingsParamController>().CalculateTimeRewindIncome(3600, false).SoftIncome.ToDouble();
    const double before = Coins();
    Bonuses.Tap("WelcomeBackView/../_btWatchAds");
    EndWhenPaid();
    EXPECT_NEAR((Coins() - before) / plain, 2, 0.01);
}
