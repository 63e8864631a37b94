// What the player does, and what the reporters hear of it.
#include "analytics/triggers.h"
#include "bonuses/video/test_bonuses.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "harness/players/arrow_follower.h"
#include "harness/shortcuts/own_quests.h"
#include "orders/screen/orders_screen.h"
#include "scene/ambient/interactable_object.h"
#include "scene/bubbles/interaction_definitions.h"
#include "scene/bubbles/ui_bubble.h"
#include "screens/dormant/building_detail_screen.h"
#include "services/rating/rate_us_controller.h"
#include "services/reported_game.h"
#include "services/store_page.h"
#include "shop/bank/bank_screen.h"

using namespace Client;
using namespace testing;

namespace {

// One row of the table. Play acts on a game that has started and whose earlier lines are thrown
// away; what it adds to the recorder is then sifted by Heeded and compared with Reported.
struct Deed {
    std::string Name;
    std::function<void(ReportedGame& game)> Play; // on the first island of a new game
    std::vector<std::string> Heeded;              // the beginnings of the lines that count
    // Whole lines, in the order they came. One line too many or too few fails the test, so an
    // event that must come twice stands here twice.
    std::vector<std::string> Reported;
    // Set this for a deed that raises events on game.Videos: only then is that object put in the
    // place of IAdsPort.
    bool HasFakeVideos = false;
};

// GoogleTest calls this by overload, and PrintToStringParamName makes the test's name of it. Names
// in the table must therefore differ and hold only letters, digits and underscores.
void PrintTo(const Deed& deed, std::ostream* out) { *out << deed.Name; }

// These strings are built when the program starts, from top to bottom, so they have to stay above
// Deeds, which joins them into its lines.
const std::string Here = " level=1 location=campaign", HereToday = Here + " count_24h=0";
const std::string CoinsVideo = " type=rewarded placement=bonus_coins" + HereToday;
const std::string OrdersVideo = " type=rewarded placement=orders" + HereToday;

// Waits until the grant is through, so that the lines of several grants keep the order of the
// calls.
void Grant(ReportedGame& game, RewardPtr reward, bool isPurchased = false) {
    game.RunUntil(game.Get<FinanceProcessor>().ProcessAsync(reward, isPurchased, {.NotifyEnabled = false}));
}

// Lets the task go instead of waiting for it, since the callers raise the video's events only
// after this returns.
void AskForVideo(ReportedGame& game) {
    const auto price = std::make_shared<RewardedVideoPrice>();
    price->PlacementId = "orders";
    game.Get<FinanceHelper>().ProcessAsync({price}, "skip").Forget();
}

void WatchVideo(ReportedGame& game) {
    AskForVideo(game);
    game.Videos.Displayed.Raise();
    game.Videos.ReceivedReward.Raise();
    game.Videos.Hidden.Raise();
    game.Run(0.05);
}

// The failure comes in the place of Displayed, and no reward follows. "Expired" and 7 come back in
// the rv_error line as error_type and error_code, and rv_break comes after it.
void LoseVideo(ReportedGame& game) {
    AskForVideo(game);
    game.Videos.DisplayFailed.Raise({"Expired", 7, ""});
    game.Videos.Hidden.Raise();
    game.Run(0.05);
}

const Deed Deeds[] = {
    {"DoesAQuest",
        [](ReportedGame& game) {
            // Ten steps are the targetValue that the test gives quest 1-01, so the quest is
            // complete before it is finished below.
            game.Open("Shredder_01");
            game.Upgrade(BuildingUpgradeType::Income, "Shredder_01", 10);
            game.Run(0.1);
            // The game is loaded again after the completion, and once more after the finish. Each
            // of the two is expected once, so a report repeated on loading would show as an extra
            // line.
            game.Restart();
            game.Quests().FinishTaskAsync(DbEntityId("1-01")).Forget();
            game.Run(0.1);
            game.Restart();
        },
        {"quest quest_id=01", "economics"},
        {"quest quest_id=01 status=complete" + HereToday,
            "economics status=gained currency=upgrade af_quantity=10 source_name=MainScreen accrual_type=Earned" + Here,
            "quest quest_id=01 status=finish" + HereToday}},
    {"HiresAManager",
        [](ReportedGame& game) {
            game.Open("Shredder_01");
            Entity& shredder = game.Slot("Shredder_01");
            GetManager(game.Mission(), DbEntityId("Wren"))->Set<CManagerLevel>(1);
            // Without its automation the shredder has something to sell again. The price is set to
            // 100, and the player is given as much.
            shredder.Remove<CAutomation>();
            shredder.Set<CAutomationManagerPrice>(GameResourcePrice::Soft(100));
            game.Give(GameResourceId::SoftCurrency, 100);
            game.RunUntil(game.Get<ScreenManager>().ShowAsync<BuildingDetailScreen>({shredder}));
            game.TapSoon("BuildingDetailView/../_btUpgrade");
        },
        {"auto"}, {"auto building_id=Shredder" + HereToday}},
    {"IsToldOfThroughHooks",
        [](ReportedGame& game) {
            game.Get<IBuildingUpgradedTrigger>().Trigger("Press", 3);
            game.Get<IAnalyticsDialogueTrigger>().Trigger({"hello", true});
        },
        {""},
        {"upgrade building_id=Press upgrade_step=3" + HereToday,
            "dialogue" + HereToday + " dialogue_id=hello skip_dialogue=skip"}},
    {"DeliversAnOrderOnTheSecondIsland",
        [](ReportedGame& game) {
            game.SailTo("2");
            TestOrders orders(game);
            orders.Offer();
            game.RunUntil(game.Get<ScreenManager>().ShowAsync<IOrdersScreen>());
            game.TapSoon("Medium/../_btBuy");
            game.Run(2);
            // The order is accepted before this restart and finished after it, so the finish line
            // shows that difficulty and island are still known once the game is loaded.
            game.Restart();
            game.RunUntil([&] { return orders.Is(TradeOrderType::Manual, TradeOrderState::RewardNotReceived); }, 120);
            game.RunUntil(game.Get<ScreenManager>().ShowAsync<IOrdersScreen>());
            game.TapSoon("_manualChapter/../_multiplyReward/_btWatchAds");
            game.Run(8);
            game.Restart();
            game.Run(1);
        },
        {"storage_order"},
        {"storage_order status=accept difficulty=Medium level=2 level_name=Lantern Reef",
            "storage_order status=finish difficulty=Medium level=2 level_name=Lantern Reef"}},
    {"PutsOffARatingOnTheSecondIsland",
        [](ReportedGame& game) {
            game.SailTo("2");
            AddStorePageAndSupport(game);
            // The task is kept, as it can end only after the tap below has answered the window.
            const Task<> prompt = game.Get<RateUsController>().ShowRateUsWindowAsync();
            game.TapSoon("RateUsView/../_btCancel");
            game.RunUntil(prompt);
        },
        {"rate_us"}, {"rate_us Place=RateUsScreen star=0 choice=later level=2 location=campaign"}},
    {"TapsTheGull",
        [](ReportedGame& game) {
            // The line is called tap_crab_bonus although the object is the Gull. The definition is
            // const and is changed in place, before the first click.
            const auto* gull = game.Configs().Get<InteractableObjectsDefinition>(DbEntityId("Gull"));
            const_cast<std::string&>(gull->Interactions[0].TriggerValue) = "1"; // seconds until its next offer
            game.Find<InteractableObject>("Gull")->DoClick();
            game.RunUntil([&] { return game.IsShown("Gull/../_button"); });
            game.Find<UIBubble>("Gull")->BubbleClick(UIBubble::BubbleType::Emotion);
        },
        {"tap_crab"}, {"tap_crab_bonus level=1 level_name=Pebble Quay"}},
    {"GainsOddAmounts",
        [](ReportedGame& game) {
            // Fractions are cut off, so 1.9 is reported as 1. The 1e60 coins bring no economics
            // line at all. 1e30 is beyond a signed 64-bit number and is reported as the largest
            // one, and the flag turns Earned into Purchased.
            Grant(game, GameResourceReward::Hard(1.9));
            Grant(game, GameResourceReward::Soft(1e60));
            Grant(game, GameResourceReward::Upgrade(1e30), true);
        },
        {"economics"},
        {"economics status=gained currency=hard af_quantity=1 source_name=MainScreen accrual_type=Earned" + Here,
            "economics status=gained currency=upgrade af_quantity=9223372036854775807 source_name=MainScreen "
            "accrual_type=Purchased" +
                Here}},
    {"BuysCogsForPearls",
        [](ReportedGame& game) {
            // score_before_buy is this balance before the cost of 10 is taken. The 50 in the
            // second line is the amount of cogs bought.
            game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, 50);
            game.RunUntil(game.Get<ScreenManager>().ShowAsync<BankScreen>({}));
            game.Get<BankItemController>()
                .BuyItemAsync(game.Configs().Get<BankItemDefinition>(DbEntityId("201")))
                .Forget();
            game.Run(1);
        },
        {"economics"},
        {"economics status=spend currency=hard cost=10 item_id=cogs_few source_name=Bank count_24h=0" + Here +
                " score_before_buy=50",
            "economics status=gained currency=upgrade af_quantity=50 source_name=Bank accrual_type=Purchased" + Here}},
    {"PaysRealMoney",
        [](ReportedGame& game) {
            // Not marked as a success, so it is reported as unconfirmed with quantity 0, and no
            // revenue follows.
            game.Store.PurchaseResulted.Raise({.Product = {"4.99", "", "pack", "EUR"}});
            const ResultPurchaseEx paid = {{"4.99", "t1", "pack", "EUR"}, true, false, "Bank"};
            game.Store.PurchaseResulted.Raise(paid);
            // A restored purchase adds no line, though it is a success.
            game.Store.PurchaseResulted.Raise({.Product = paid.Product, .IsSuccess = true, .IsRestored = true});
            // The count of purchases outlives the restart: the same purchase is now reported with
            // quantity 2, and unique_pu does not come again.
            game.Restart();
            game.Store.PurchaseResulted.Raise(paid);
        },
        {"af_purchase", "unique_pu", "revenue"},
        {"af_purchase af_revenue=4.99 sku=pack status=unconfirmed source_name=Unknown place of purchase "
         "af_currency=EUR af_quantity=0 count_24h=0" +
                Here,
            "unique_pu",
            "af_purchase af_revenue=4.99 sku=pack status=confirmed source_name=Bank af_currency=EUR af_quantity=1 "
            "count_24h=0" +
                Here + " TRANSACTION_ID=t1",
            "revenue [id=pack price=4.99 EUR]",
            "af_purchase af_revenue=4.99 sku=pack status=confirmed source_name=Bank af_currency=EUR af_quantity=2 "
            "count_24h=0" +
                Here + " TRANSACTION_ID=t1",
            "revenue [id=pack price=4.99 EUR]"}},
    {"WatchesAVideoForABonus",
        [](ReportedGame& game) {
            TestBonuses bonuses(game);
            bonuses.BuildUp();
            bonuses.Open(*bonuses.Offer(BonusType::GetSoft));
            bonuses.Watch();
            game.Run(7);
        },
        {"rv_show type=rewarded placement=bonus_coins", "rv_click", "rv_start", "rv_finish"},
        {"rv_show" + CoinsVideo, "rv_click" + CoinsVideo, "rv_start" + CoinsVideo, "rv_finish" + CoinsVideo}},
    {"LosesAVideo", LoseVideo, {"rv_"},
        {"rv_click" + OrdersVideo, "rv_start" + OrdersVideo,
            "rv_error type=rewarded placement=orders error_type=Expired error_code=7", "rv_break type=rewarded"},
        true},
    {"WatchesFortyVideos",
        [](ReportedGame& game) {
            for (int video = 1; video <= 40; ++video) {
                WatchVideo(game);
                // Views are counted across the restart. Were the count lost after 15, the other 25
                // would bring ad_view10 a second time and never reach ad_view30. The fortieth has
                // no line of its own, and a video watched to its end brings no rv_break.
                if (video == 15) game.Restart();
            }
        },
        {"ad_view", "rv_break"}, {"ad_view10", "ad_view20", "ad_view30"}, true},
    {"HasBoughtVideosAway",
        [](ReportedGame& game) {
            game.Mission().Add<CNoAdsPurchased>();
            // Ten views would be enough for ad_view10, yet neither that nor any rv_ line comes of
            // them. Only the failed loading below is reported.
            for (int video = 0; video < 10; ++video) WatchVideo(game);
            game.Videos.LoadFailed.Raise({"No fill", 3, ""});
        },
        {"rv_", "ad_view"}, {"rv_error type=rewarded placement= error_type=No fill error_code=3"}, true},
};

class ThePlayer : public TestWithParam<Deed> {};

TEST_P(ThePlayer, IsReported) {
    const Deed& deed = GetParam();
    ReportedGame game;
    // The port and the quests have to be in place before Start.
    if (deed.HasFakeVideos) game.Replace<IAdsPort>(game.Videos);
    SetQuests(game, {{"1-01", "UpgradeBuilding", {{"id", "Shredder_01"}, {"targetValue", 10}}}});
    game.Start();
    // Empties the recorder of what the start itself reported.
    game.Take();
    deed.Play(game);
    EXPECT_THAT(game.Take(deed.Heeded), ElementsAreArray(deed.Reported));
}

// Gives names such as Reports/ThePlayer.IsReported/TapsTheGull.
INSTANTIATE_TEST_SUITE_P(Reports, ThePlayer, ValuesIn(Deeds), PrintToStringParamName());

TEST(Reports, AGrantBeforeTheProfileIsLoadedHappensNowhere) {
    ReportedGame game;
    game.Launch();
    // The event is raised by hand after Launch alone, so the report has no island to name and
    // falls back to level 0 and "none".
    game.Get<FinanceProcessor>().RewardGranted.Raise(*GameResourceReward::Hard(5), false, {});
    EXPECT_THAT(game.Take({"economics"}), ElementsAre(EndsWith(" level=0 location=none")));
}

TEST(Reports, FollowANewcomerThroughTheTutorial) {
    ReportedGame game({.Tutorial = true});
    game.Start();
    ArrowFollower(game).PlayUntil(
        [&] { return std::ranges::count(game.Recorder.Lines, "tutorial_finish") > 0; }, 200 + game.OrderPause());
    game.Run(2);
    // Loading after the tutorial's end gives a wrongly repeated line its chance to appear; the
    // loop at the end would find it.
    game.Restart();
    game.Run(2);
    const std::vector<std::string> lines = game.Take({"tutorial", "quest"});
    EXPECT_THAT(lines, IsSupersetOf({"tutorial_start", "tutorial_10", "tutorial_70", "tutorial_finish"}));
    EXPECT_THAT(lines, Contains(HasSubstr("status=start")));
    EXPECT_THAT(lines, Contains(HasSubstr("status=available")));
    // Compares whole lines, so two reports of one event pass only if some parameter differs.
    for (const std::string& line : lines) EXPECT_THAT(lines, Contains(line).Times(1));
}

} // namespace
