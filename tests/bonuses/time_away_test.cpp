/*
 * Leaves the game in many ways, such as quitting, minimising, dying or a sleeping machine, and
 * checks how many hours of income are paid on return. The fixture notes the coins and the income
 * of one hour after the first save, and HoursPaid expresses later gains in that unit. A typical
 * test goes away, collects through TakeAll and ends in ExpectPaidOnce, which also restarts to see
 * that nothing is paid twice. Amounts add up within a test unless _coinsAtStart is set anew. Pass
 * moves the clock without running a frame, so the game learns of the gap later.
 */
#include "base/text/numbers.h"
#include "base/time/clock.h"
#include "bonuses/ladder/production_bonus_reward.h"
#include "bonuses/ladder/screen/production_bonus_screen.h"
#include "bonuses/offline/offline_bonuses_controller.h"
#include "bonuses/video/test_bonuses.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/bank_screen_window.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance/rewards/reward_processor.h"
#include "economy/notices/notice_controller.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/game_context.h"
#include "engine/app.h"
#include "engine/text/texts.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_clock.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts_definition.h"
#include "harness/real_game.h"
#include "harness/shortcuts/edited_table.h"
#include "hud/settings/settings_screen.h"
#include "orders/screen/orders_screen.h"
#include "orders/test_orders.h"
#include "shop/bank/bank_screen.h"
#include "shop/income/components.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace std::chrono_literals;
using testing::HasSubstr;

namespace {

// Nobody works on this island, so all its coins come from the time away.
class TimeAway : public testing::Test {
protected:
    TimeAway() {
        _game.AllowWelcome();
        // With no rows the daily gift stays away, which would otherwise compete with the welcome
        // window. Tables are edited before the start.
        EditTable(_game, "DailyBonusDefinition", [](auto& gifts) { gifts.clear(); });
        _game.Start();
        _game.Run(7.5); // the first save
        _coinsAtStart = Amount(GameResourceId::SoftCurrency);
        // An hour's income is asked of the game and not written down here, so the expectations
        // follow the tables.
        _coinsPerHour = CoinsFor(3600);
        const auto* consts = _game.Get<const IDbContext>().Unique<GlobalConstsDefinition>();
        _hoursPaid = consts->StandardOfflineIdleTimeSec / 3600;
        _hoursWithWatch = consts->OfferOfflineIdleTimeSec / 3600;
    }

    double Amount(const GameResourceId& id) { return _game.Amount(id).ToDouble(); }
    double CoinsFor(float seconds) {
        return _game.Get<BuildingsParamController>().CalculateTimeRewindIncome(seconds, false).SoftIncome.ToDouble();
    }
    // Valid while coins come from nothing else and none are spent. A test that changes the income
    // must measure _coinsPerHour again.
    double HoursPaid() { return (Amount(GameResourceId::SoftCurrency) - _coinsAtStart) / _coinsPerHour; }
    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }

    void WaitForWelcome() {
        // Being shown is not enough: while the window is still coming in, its button may take no
        // touch.
        _game.RunUntil([this] { return _game.IsShown("WelcomeBackView") && _game.CanTouch(Take); }, 10);
    }

    // Takes the plain income as long as any is offered, and whatever else has come.
    void TakeAll() {
        // It ends after about three seconds without a tap, 30 rounds of 0.1; each tap starts the
        // count again, since another window may follow.
        for (int quiet = 0; quiet < 30; ++quiet) {
            _game.Run(0.1);
            for (const char* button : {Take, "IdleTimeView/../_btBegin", Continue, "GetRewardsView/../Take",
                     "VideoBonusFeedbackNoticeView/../_btContinue", "ProductionBonusView/../Close"}) {
                if (!_game.IsShown(button) || !_game.CanTouch(button)) continue;
                _game.Tap(button);
                quiet = 0;
            }
        }
    }

    // The player gets that much, and no more at the next start.
    void ExpectPaidOnce(double hours) {
        TakeAll();
        // The tolerance is 18 seconds of income. hours is the whole sum since _coinsAtStart, so a
        // second absence of an hour would call for 2.
        EXPECT_NEAR(HoursPaid(), hours, 0.005);
        EXPECT_TRUE(_game.Mission().Has<CCanNotify>());
        const double paid = HoursPaid();
        _game.Restart();
        TakeAll();
        EXPECT_EQ(HoursPaid(), paid);
    }

    void StartLadderBonus(const char* step) {
        const auto reward = std::make_shared<ProductionBonusReward>();
        reward->BonusId = DbEntityId(step);
        _game.RunUntil(_game.Get<FinanceProcessor>().ProcessAsync(reward, false, {.NotifyEnabled = false}));
        _game.Run(0.1);
    }

    // With enough income to be above the least that is always paid.
    void OpenTheWorks() {
        for (Entity& building : _game.Mission().AllOf<CBuildingProdType>()) {
            building.SetFlag<COpened>(true);
            building.Set<CManagerMultiplier>(1000);
        }
        _game.Run(0.1);
        // The rate has risen, so HoursPaid would give far too much without this. Call the method
        // before the first paid absence or set _coinsAtStart anew.
        _coinsPerHour = CoinsFor(3600);
    }

    static constexpr auto Take = "WelcomeBackView/../Take", Continue = "IdleTimeView/../_btContinue";

    RealGame _game;
    double _coinsAtStart = 0, _coinsPerHour = 0;
    int _hoursPaid = 0, _hoursWithWatch = 0; // at most, without and with the Night watch
};

// The ways to leave

TEST_F(TimeAway, QuitAndStartLater) {
    _game.Restart(1h);
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, MinimiseAndComeBack) {
    _game.StayAway(1h);
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, DieAndStartLater) {
    // Two minutes of play before the end are not time away: counting them would give 1.033 hours
    // and miss the tolerance.
    _game.Run(120);
    _game.Die();
    _game.Pass(1h);
    _game.Start();
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, TheMachineSleepsWithTheWindowOpen) {
    // Nothing tells the game that it was away; it has to notice the jump of the clock.
    _game.Pass(1h);
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, TheGamesClockIsMovedOn) {
    _game.Get<GameClock>().SetOverrideTime(Clock::Utc().PlusSeconds(3600));
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, WhatWasPaidWhileTheWindowStoodOpenIsToldWhenTheLoadingScreenHasGone) {
    _game.StayAway(1h);
    WaitForWelcome();
    // The second absence begins with the first still unpaid in the open window. Both count: 60 +
    // 10 minutes are 7/6 of an hour.
    _game.StayAway(10min);
    _game.RunUntil([this] { return _game.IsShown("IdleTimeView"); });
    EXPECT_FALSE(_game.Get<ILoadingView>().IsVisible());
    ExpectPaidOnce(7 / 6.);
}

TEST_F(TimeAway, TheMachineWakesAndTheGameIsMinimisedOrClosedAtOnce) {
    _game.Pass(30min);
    // No frame runs between waking and minimising, so leaving itself has to count the half hour.
    _game.StayAway(5s);
    TakeAll();
    EXPECT_NEAR(HoursPaid(), 0.5, 0.005);
    _game.Pass(1h);
    _game.Restart();
    ExpectPaidOnce(1.5);
}

TEST_F(TimeAway, MinimiseForHoursAndQuitWithoutComingBack) {
    // The hour before the second call and the half hour until the restart count together; the
    // repeated call must not begin the count anew.
    _game.Minimise();
    _game.Pass(1h);
    _game.Minimise(); // the system repeats itself
    _game.Restart(30min);
    ExpectPaidOnce(1.5);
}

TEST_F(TimeAway, ShortAbsencesAndPlayDoNotCount) {
    // Each absence is too short to count alone, and they must not be added up either: 120 seconds
    // would be 0.033 hours, beyond the tolerance.
    _game.StayAway(40s);
    _game.StayAway(40s);
    _game.Run(90);
    _game.Restart(40s);
    ExpectPaidOnce(0);
}

TEST_F(TimeAway, AClockThatWasSetBackPaysNothingAndBreaksNothing) {
    _game.StayAway(-24h);
    ExpectPaidOnce(0);
    _game.Restart(-24h);
    ExpectPaidOnce(0);
    // An hour after the clock was set back it pays again, so the count goes on from the earlier
    // time and does not wait for the old one to be reached.
    _game.StayAway(1h);
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, OrdersCoolDownMeanwhileButTheShipIsNotLoaded) {
    using enum TradeOrderState;
    TestOrders orders(_game);
    const auto is = [&](TradeOrderState state) { return orders.Is(TradeOrderType::Manual, state); };
    orders.StockWarehouse("Bales", 20);
    _game.Run(1);
    EXPECT_TRUE(is(Cooldown));
    _game.StayAway(1h);
    TakeAll();
    EXPECT_TRUE(is(NotStarted));

    orders.Order(TradeOrderType::Manual)->Set<CChosenOrderVariant>(TradeOrderSize::Big);
    _game.RunUntil([&] { return is(Collecting); });
    // The ship is still collecting after eight hours away, and finishes only in the play that
    // follows.
    _game.Restart(8h);
    EXPECT_TRUE(is(Collecting));
    TakeAll();
    _game.RunUntil([&] { return is(RewardNotReceived); }, 300);
}

// Leaving again before it has been paid

class LeavingAgain : public TimeAway, public testing::WithParamInterface<double> {};

TEST_P(LeavingAgain, KeepsWhatIsUnpaidAndAddsToIt) {
    const auto comeBack = [&] {
        // GetParam says how long the game runs before it is left again, so the second departure
        // finds the first payment at a different stage for each value.
        _game.StayAway(10min);
        _game.Run(GetParam());
    };
    comeBack();
    _game.Restart(10min);
    TakeAll();
    // Two absences of ten minutes make 20 minutes. The sums below go on from here: 40, then 60,
    // and 70 after the last, which has a single absence.
    EXPECT_NEAR(HoursPaid(), 2 / 6., 0.005) << "quit";

    comeBack();
    _game.Die();
    _game.Pass(10min);
    _game.Start();
    TakeAll();
    EXPECT_NEAR(HoursPaid(), 4 / 6., 0.005) << "died";

    comeBack();
    _game.StayAway(10min);
    TakeAll();
    EXPECT_NEAR(HoursPaid(), 1, 0.005) << "minimised";

    comeBack();
    _game.RunUntil(_game.Get<MissionChangeController>().RestartGameAsync());
    ExpectPaidOnce(7 / 6.);
}

// Seconds after the return: at once, behind the loading screen, while the window loads, comes in, and stands.
INSTANTIATE_TEST_SUITE_P(TimeAway, LeavingAgain, testing::Values(0, 0.5, 1.07, 1.2, 9));

TEST_F(TimeAway, ItWaitsBehindAnotherWindowAndOutlivesThat) {
    _game.RunUntil(Screens().ShowAsync<SettingsScreen>());
    _game.StayAway(30min);
    _game.Run(3);
    _game.StayAway(30min);
    // Eight seconds are enough for a save, so the unpaid hour is on record when the game dies.
    _game.Run(8);
    EXPECT_FALSE(_game.IsShown("WelcomeBackView"));
    _game.Die();
    _game.Start();
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, TheMachineSleepsJustBeforeThePricing) {
    _game.RunUntil(Screens().ShowAsync<SettingsScreen>());
    _game.StayAway(30min);
    _game.Run(3);
    // The clock jumps and the pricing is called by hand before a frame can notice, so the pricing
    // must add the hour itself: 30 + 60 minutes.
    _game.Pass(1h);
    _game.Get<OfflineBonusesController>().PriceTimeAway(); // no frame has seen that hour yet
    _game.Run(3);
    _game.Back();
    ExpectPaidOnce(1.5);
}

TEST_F(TimeAway, DyingJustAfterTakingItPaysNoSecondTime) {
    for (const double seconds : {0.0, 8.0}) { // before the next save, and after it
        _game.StayAway(30min);
        WaitForWelcome();
        _game.Tap(Take);
        _game.Run(seconds);
        // Whether or not the payment was saved before the end, the coins and the debt must agree:
        // a lost payment is offered again, a saved one is not.
        _game.Die();
        _game.Start();
        TakeAll();
    }
    ExpectPaidOnce(1);
}

TEST_F(TimeAway, NothingOfItReachesTheNextIsland) {
    for (const auto& [island, isPriced] : {std::pair("2", true), {"3", false}}) {
        if (!isPriced) _game.RunUntil(Screens().ShowAsync<SettingsScreen>());
        _game.StayAway(1h);
        isPriced ? WaitForWelcome() : _game.Run(3);
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        TakeAll();
        EXPECT_EQ(Amount(GameResourceId::SoftCurrency), 0);
    }
}

// A window that was open meanwhile

TEST_F(TimeAway, WhatThePlayerLooksAtStaysUntilTheyCloseIt) {
    TestBonuses bonuses(_game);
    bonuses.BuildUp();
    const auto leaveTwice = [&] {
        for (int i = 0; i < 2; ++i) {
            _game.StayAway(10min);
            _game.Run(3);
        }
    };
    Entity& channel = *bonuses.Offer(BonusType::DoubleIncome);
    const auto isOffered = [&] { return channel.GetValue<CChannelState>() == ChannelState::WaitCurrentOffer; };
    bonuses.Open(channel);
    leaveTwice();
    EXPECT_TRUE(isOffered() && _game.IsShown("VideoBonusView"));
    _game.Back();
    TakeAll();
    EXPECT_FALSE(isOffered());
    ExpectPaidOnce(2 / 6.);
}

TEST_F(TimeAway, NoWaitForAShipIsForSaleThatHasEndedMeanwhile) {
    TestBonuses(_game).BuildUp();
    TestOrders orders(_game);
    Entity& order = *orders.Order(TradeOrderType::Manual);
    _game.RunUntil(Screens().ShowAsync<SettingsScreen>());
    // The cooldown has 200 seconds, so even ten minutes end it. In the last round no more time is
    // paid for, yet the timer has to run on all the same.
    for (const auto absence : {10min, 300min, 10min}) { // the last one beyond the cap
        order.Set<CTradeOrderState>(TradeOrderState::Cooldown);
        AddTimer(order, 200);
        _game.StayAway(absence);
        _game.Run(3);
        if (!Screens().IsInStack<IOrdersScreen>()) _game.RunUntil(Screens().ShowAsync<IOrdersScreen>());
        EXPECT_FALSE(orders.Is(TradeOrderType::Manual, TradeOrderState::Cooldown)) << absence.count();
    }
}

TEST_F(TimeAway, TheOpenLadderSellsNoStepUponABonusThatHasEndedMeanwhile) {
    StartLadderBonus("ladder_x4"); // half an hour
    _game.RunUntil(Screens().ShowAsync<ProductionBonusScreen>());
    _game.StayAway(3h);
    _game.Run(3);
    EXPECT_TRUE(_game.IsShown("ProductionBonusView"));
    EXPECT_FALSE(_game.Mission().Has<CProductionBonus>());
}

// It neither runs out with the time away nor multiplies what that is worth.
TEST_F(TimeAway, ABonusThatIsTakenThereBeginsThen) {
    TestBonuses bonuses(_game);
    bonuses.BuildUp();
    OpenTheWorks();
    const auto leaveAndTake = [&](const char* button) {
        // Earlier rounds have paid already, so the start is set anew and HoursPaid covers this
        // absence alone.
        _coinsAtStart = Amount(GameResourceId::SoftCurrency);
        const int videos = _game.Mission().GetValue<CShowedAdsCount>();
        _game.StayAway(10min);
        bonuses.Tap(button);
        _game.RunUntil([&] { return _game.Mission().GetValue<CShowedAdsCount>() > videos; });
        TakeAll();
        // Ten minutes at the plain rate. Had the new bonus applied to them, double income would
        // give 2/6.
        EXPECT_NEAR(HoursPaid(), 1 / 6., 0.005);
    };
    const auto expectFresh = [](const Entity& bonus) {
        ASSERT_TRUE(bonus.Has<CTimer>());
        EXPECT_LT(bonus.Get<CTimer>()->TimePast(), 20);
    };
    for (const BonusType type : {BonusType::DoubleIncome, BonusType::ExtraIncome}) { // on the panel, and in a bubble
        SCOPED_TRACE(Enums::Name(type));
        Entity& channel = *bonuses.Offer(type);
        bonuses.Open(channel);
        leaveAndTake("VideoBonusView/../_btWatchAds");
        EXPECT_EQ(channel.GetValue<CChannelState>(), ChannelState::WaitAppliedOffer);
        expectFresh(channel);
        // Ends the running bonus, which would otherwise multiply the next round's income.
        bonuses.States().SkipTimer(channel);
        _game.Run(0.1);
    }
    _game.RunUntil(Screens().ShowAsync<ProductionBonusScreen>());
    leaveAndTake("ProductionBonusView/../_btWatchAds");
    expectFresh(*_game.Mission().GetSingleEntity<CProductionBonus>());
}

TEST_F(TimeAway, DyingJustAfterABonusWasBoughtThereLosesNoPearls) {
    TestBonuses bonuses(_game);
    bonuses.BuildUp();
    _game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 20);
    Entity& channel = *bonuses.Offer(BonusType::GetSoft);
    // The coins at hand plus the offered ones, read before the purchase. The comparison below is a
    // lower bound because the ten minutes away may be paid on top.
    const double due = Amount(GameResourceId::SoftCurrency) + channel.GetValue<CGameResReward>()->Amount;
    bonuses.Open(channel);
    _game.StayAway(10min);
    bonuses.Buy();
    _game.RunUntil([&] { return Amount(GameResourceId::HardCurrency) < 20; });
    // The game dies as soon as the pearls are gone, so what was spent and what was bought have to
    // be saved together.
    _game.Die();
    _game.Start();
    EXPECT_LT(Amount(GameResourceId::HardCurrency), 20);
    EXPECT_GE(Amount(GameResourceId::SoftCurrency), std::floor(due));
}

// How much it is

TEST_F(TimeAway, TheCapHoldsForAllThatIsPaidTogetherAndCanBeRaised) {
    // 90 minutes and 8.5 hours make 10 hours away, the first part still unpaid when the restart
    // comes, and the cap applies to the sum and not to each part.
    _game.StayAway(90min);
    WaitForWelcome();
    _game.Restart(8h + 30min);
    WaitForWelcome();
    EXPECT_THAT(_game.Text("_txtProductionDescription"),
        testing::AllOf(HasSubstr("10h"), HasSubstr(Text::Format("<color=red>{0}h</color>", _hoursPaid))));
    _game.Tap("_pnOffer");
    _game.Run(1);
    EXPECT_TRUE(Screens().IsOnTop<IBankScreenWindow>());
    _game.Back();
    WaitForWelcome();
    // Added with the window already priced, it removes the offer but does not raise what this
    // absence pays.
    _game.Mission().Add<COfflineRewardPurchased>();
    EXPECT_FALSE(_game.IsShown("_pnOffer"));
    ExpectPaidOnce(_hoursPaid);
}

TEST_F(TimeAway, TheLongerTimeFromTheShopHoldsAtTheNextStart) {
    _game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 150);
    const auto* offer = _game.Get<const IDbContext>().Get<BankItemDefinition>(DbEntityId("offer_offline"));
    _game.Get<BankItemController>().BuyItemAsync(offer, {}, {}).Forget();
    _game.Run(1);
    // These five hours are paid in full, and the next twenty are cut to the cap with the watch,
    // hence the sum at the end.
    _game.Restart(5h);
    ExpectPaidOnce(5);
    _game.StayAway(20h);
    WaitForWelcome();
    EXPECT_THAT(_game.Text("_txtProductionDescription"), HasSubstr(Text::Format("for up to {0}h", _hoursWithWatch)));
    ExpectPaidOnce(5 + _hoursWithWatch);
}

TEST_F(TimeAway, TheNightWatchPromisesWhatItPays) {
    // The word boundaries keep 8 from being found in 18, and the h may be missing.
    const auto names = [](int hours) {
        return testing::Optional(testing::ContainsRegex(Text::Format("\\b{0}h?\\b", hours)));
    };
    for (const std::string& language : Engine::Texts::Languages()) {
        for (const char* term :
            {"Window/WelcomeBack/Possible", "Shop/OfflineIncome/Description", "Reward/OfflineIncome"})
            EXPECT_THAT(Engine::Texts::Find(term, language), names(_hoursWithWatch)) << language;
        EXPECT_THAT(Engine::Texts::Find("Shop/OfflineIncome/Description", language), names(_hoursPaid)) << language;
    }

    OpenTheWorks();
    // The promise is for the full time with the watch and does not depend on the absence, so one
    // hour and a day show the income of the same time.
    for (const auto away : {1h, 24h}) {
        _game.StayAway(away);
        WaitForWelcome();
        EXPECT_EQ(_game.Text("_txtPossibleEarnedMoney"),
            "+ " +
                _game.Get<FinanceProcessor>().GetLabel(GameResourceReward::Soft(CoinsFor(3600.f * _hoursWithWatch))));
        TakeAll();
    }
}

TEST_F(TimeAway, TheLaddersBonusCountsForItsOwnTimeAlsoAfterAnotherStart) {
    OpenTheWorks();
    StartLadderBonus("ladder_x4"); // half an hour
    _game.StayAway(10min);
    WaitForWelcome();
    EXPECT_NEAR(_game.Mission().GetSingleEntity<CProductionBonus>()->Get<CTimer>()->Current, 1200, 5);
    TakeAll();
    EXPECT_NEAR(HoursPaid(), 4 / 6., 0.005);

    _game.StayAway(80min);
    WaitForWelcome();
    EXPECT_FALSE(_game.Mission().Has<CProductionBonus>());
    _game.Die();
    _game.Start();
    TakeAll();
    // The half hour of the bonus, spread over both absences, counts four times and the remaining
    // hour once: 2 + 1 = 3. The game died after the pricing, when the bonus was already gone, and
    // still owes its share.
    EXPECT_NEAR(HoursPaid(), 4 * 0.5 + 1, 0.02);
}

TEST_F(TimeAway, OffersOfVideoBonusesComeAndGoMeanwhile) {
    TestBonuses(_game).BuildUp();
    // One hour brings an offer to each channel, and the next hour lets it lapse, so the order of
    // the states matters.
    for (const ChannelState state : {ChannelState::WaitCurrentOffer, ChannelState::WaitNextOffer}) {
        _game.StayAway(1h);
        TakeAll();
        for (const Entity& channel : _game.Mission().AllOf<CChannel>())
            EXPECT_EQ(channel.GetValue<CChannelState>(), state) << channel.GetValue<CChannel>()->Id.Id();
    }
}

TEST_F(TimeAway, AVideoBonusCountsOnlyForItsOwnTime) {
    OpenTheWorks();
    const auto doubleIncomeFor = [&](float seconds) {
        TestBonuses bonuses(_game);
        Entity* channel = bonuses.Offer(BonusType::DoubleIncome);
        ASSERT_TRUE(channel);
        GetBonusDef<TimedBonusDefinition>(*channel).Begin(_game.Get<BonusSetting>(), *channel);
        bonuses.States().AppliedVideoBonusState(*channel, seconds);
        _game.Run(0.1);
    };
    doubleIncomeFor(120);
    _game.StayAway(1h);
    TakeAll();
    // 60 plain minutes and 2 more for the two that were doubled make 62.
    EXPECT_NEAR(HoursPaid(), 62 / 60., 0.005);

    _coinsAtStart = Amount(GameResourceId::SoftCurrency);
    StartLadderBonus("ladder_x4"); // half an hour
    doubleIncomeFor(360);
    _game.StayAway(1h);
    TakeAll();
    // For 0.1 hours both bonuses multiply to 8, for the other 0.4 of the half hour the ladder's 4
    // remains, and the last 0.5 is plain: 0.8 + 1.6 + 0.5 = 2.9.
    EXPECT_NEAR(HoursPaid(), 8 * 0.1 + 4 * 0.4 + 0.5, 0.02);
}

TEST_F(TimeAway, WithoutItsTagNothingIsEarnedAndAForcedTimeIsPaid) {
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::WelcomeBack, false);
    _game.StayAway(1h);
    TakeAll();
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::WelcomeBack, true);
    // Half an hour is forced. That 0.5 is the whole sum shows that the hour without the tag is not
    // made up for later.
    _game.Get<OfflineBonusesController>().StartSessionAsync(1800).Forget();
    ExpectPaidOnce(0.5);
}

// The choices

TEST_F(TimeAway, PearlsMultiplyItAndTooFewLeadToTheShop) {
    _game.StayAway(1h);
    WaitForWelcome();
    EXPECT_FALSE(_game.IsShown("_softCurrency"));
    _game.Tap(Engine::Vec2(Engine::App::ScreenSize.x / 2, 10)); // beside the window, which stays
    _game.Run(1);
    const auto tapPearls = [&] { _game.Tap("WelcomeBackView/../Buy/_btBuy"); };
    tapPearls();
    _game.Run(1);
    EXPECT_TRUE(Screens().IsOnTop<BankScreen>());
    EXPECT_TRUE(_game.IsShown("_hardCurrency"));
    const GlobalConstsDefinition consts = *_game.Get<const IDbContext>().Unique<GlobalConstsDefinition>();
    // One pearl more than the price, so that the 1 left over shows a single charge.
    _game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, ToInt(consts.HardPrice) + 1);
    _game.Back();
    _game.Run(1);

    tapPearls();
    _game.Restart(); // while the window is still going
    EXPECT_EQ(Amount(GameResourceId::HardCurrency), 1);
    ExpectPaidOnce(consts.HardMultiplier);
}

// Whoever has been away for twenty minutes gets more coins for them here than in the shop, also beside a free video.
TEST_F(TimeAway, PearlsAreWellSpentOnIt) {
    const auto& configs = _game.Get<const IDbContext>();
    const auto* consts = configs.Unique<GlobalConstsDefinition>();
    // What a pearl adds beyond the free video, in seconds of income. With a multiplier of 5
    // against 2 and a price of 30, for example, it would be 1200 * 3 / 30 = 120.
    const double secondsPerPearl =
        1200 * (consts->HardMultiplier - consts->WelcomeBackAdsMultiplier) / consts->HardPrice;
    for (const BankItemDefinition* item : configs.All<BankItemDefinition>()) {
        if (const auto* skip = dynamic_cast<const IdleTimeReward*>(item->MainReward().get()))
            EXPECT_GT(secondsPerPearl, skip->TimeSec / CostOf(item->Price).ToDouble()) << item->Id.Id();
    }
}

TEST_F(TimeAway, AVideoDoublesIt) {
    _game.StayAway(1h);
    WaitForWelcome();
    std::vector<std::string> reported;
    const Subscription granted = _game.Get<FinanceProcessor>().RewardGranted.Subscribe(
        [&](const IReward& reward, bool isPurchased, const auto&) {
            reported.push_back(isPurchased ? "bought" : reward.AnalyticsId);
        });
    _game.RunUntil([&] { return _game.Get<FinanceProcessor>().IsEnough(RewardedVideoPrice::WelcomeBack); });
    _game.Tap("_btAdvert/_btWatchAds");
    _game.RunUntil([&] { return HoursPaid() > 0; });
    // A single grant, reported under its own id and not as a purchase.
    EXPECT_THAT(reported, testing::ElementsAre("welcome_back"));
    _game.Restart();
    ExpectPaidOnce(2);
}

// Takes the place of the processor that pays the time away and fails at it, to show what becomes
// of the debt.
class EmptyTill : public RewardProcessor<IdleTimeCalculatedReward> {
    void Give(const IdleTimeCalculatedReward&, const Grant&) override { throw Error("The till is empty"); }
};

TEST_F(TimeAway, AWindowThatCannotPayGoesAllTheSameAndOwesTheCoins) {
    _game.StayAway(1h);
    WaitForWelcome();
    const Container::Owner till = Container::Create();
    till->Bind<EmptyTill>().As<IRewardProcessor>();
    auto& finance = _game.Get<FinanceProcessor>();
    // The game's processors are taken out and put back so that the failing one comes before them.
    finance.RemoveProcessors(_game.Services());
    finance.ResolveProcessors(*till); // the first for a reward counts
    finance.ResolveProcessors(_game.Services());
    _game.Tap(Take);
    _game.Run(1);
    EXPECT_FALSE(_game.IsShown("WelcomeBackView"));
    EXPECT_THAT(_game.TakeErrors(), testing::ElementsAre(HasSubstr("The till is empty")));
    _game.Restart();
    ExpectPaidOnce(1);
}

// Time skips

TEST_F(TimeAway, ASkipIsPaidAtOnceAndItsWindowGoesOnlyByItsButtonOrFromOutside) {
    const auto skip = [&] {
        return _game.Get<FinanceProcessor>().ProcessAsync(
            std::make_shared<IdleTimeReward>(4 * 3600), true, {.RewardScreenType = RewardScreenType::IdleTimeScreen});
    };
    Task<> granted = skip();
    // Read before a frame has run: the coins are there before the window. They are four hours at
    // the least income of 4500 an hour.
    EXPECT_EQ(Amount(GameResourceId::SoftCurrency) - _coinsAtStart, 18'000); // the least, for no building is open
    _game.Run(1.5);
    EXPECT_EQ(_game.Text("IdleTimeView/../_txtAmount"), "4h");
    _game.Back();
    EXPECT_TRUE(_game.IsShown("IdleTimeView"));
    TakeAll();
    EXPECT_TRUE(granted.HasEnded());

    granted = _game.Get<FinanceProcessor>().ProcessAsync(std::make_shared<IdleTimeReward>(4 * 3600), true);
    _game.Run(0.1);
    EXPECT_THAT(_game.Text("IdleTimeView/../_txtAmount"), testing::HasSubstr("18")) << "not the hours";
    TakeAll();

    // The window is hidden from outside at different moments after the grant, and the task has to
    // end each time, or its caller would go on waiting.
    for (const double seconds : {0.05, 0.4, 0.7, 1.5}) {
        granted = skip();
        _game.Run(seconds);
        Screens().HideAsync(*Screens().TopScreen()).Forget();
        _game.RunUntil(granted, 2);
    }
    _game.Run(3);
    EXPECT_FALSE(_game.Get<NoticeController>().HasNotices());
}

} // namespace
