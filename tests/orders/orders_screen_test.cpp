/*
 * Plays the orders window in a whole game, from the choice of a variant through the loading to the
 * reward, the chest and the wait, often with a restart at an awkward moment. OrdersGame is both
 * the game and the set of order helpers, so a test can prepare orders and stock, tap in the window
 * and then compare the order's state and the pearls with what is shown. After its reward an order
 * is in Cooldown, and when that ends it is NotStarted, or BlockedForAWhile if the other order is
 * under way.
 */
#include "buildings/model/building_queries.h"
#include "buildings/model/manager_components.h"
#include "economy/ads/components.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/components/timer.h"
#include "engine/input/first_sight.h"
#include "harness/checks/shop_shelf.h"
#include "harness/checks/text_fit.h"
#include "orders/panels/panels_view_factory.h"
#include "orders/screen/orders_screen.h"
#include "orders/test_orders.h"
#include "shop/chests/open_chest_screen.h"

#include <gmock/gmock.h>

#include <set>

using namespace Client;
using namespace testing;
using namespace std::chrono_literals;
using enum TradeOrderSize;
using enum TradeOrderState;
using enum TradeOrderType;

namespace {

// RealGame has to stay the first base, because bases are built in the order of declaration and
// TestOrders is handed the game in its constructor. The cast picks that base; without it the
// argument would fit the copy constructor of TestOrders as well.
class OrdersGame : public RealGame, public TestOrders {
public:
    explicit OrdersGame(const Options& options = {}) : RealGame(options), TestOrders(static_cast<RealGame&>(*this)) {
        Start();
        // Every kind of order gets the same two ways past its wait, ten pearls or a video,
        // whatever the game's data say. The sums in the tests rest on this, such as 11 pearls of
        // which 1 is left.
        for (const TradeOrderDefinition* kind : Get<const IDbContext>().All<TradeOrderDefinition>()) {
            const_cast<TradeOrderDefinition*>(kind)->SkipPrice = GameResourcePrice::Hard(10);
            const_cast<TradeOrderDefinition*>(kind)->SkipAdsPrice = RewardedVideoPrice::Orders;
        }
    }

    void Open() {
        RunUntil(Get<ScreenManager>().ShowAsync<IOrdersScreen>());
        // Buttons that have just come into sight are held back for a moment. Waiting this out lets
        // the tests use Tap on the cards at once; for buttons that appear later they use TapSoon.
        Run(Engine::FirstSight::Seconds + 0.1);
    }
};

} // namespace

TEST(OrdersWindow, SkipsTheWaitForPearlsOrAVideo) {
    OrdersGame game;
    game.SetPearls(11);
    game.StockWarehouse("Shredded", 10);
    game.Open();
    game.TapSoon("_specialChapter/../_hardPayButton/../_btBuy");
    game.Run(0.2);
    EXPECT_TRUE(game.Is(Special, NotStarted));
    EXPECT_EQ(game.Pearls(), 1);
    // The cards of this order came up within the last 0.2 s, so the button must still be held
    // back, or a hasty second tap would start a video.
    EXPECT_TRUE(TouchTarget("_specialPanel/../_btChoose").IsAtFirstSight()) << "it costs a video";

    game.TapSoon("_manualChapter/../_adsButton/_btWatchAds");
    game.RunUntil([&] { return game.Is(Manual, NotStarted); }, 10);
    EXPECT_EQ(game.Pearls(), 1);
}

TEST(OrdersWindow, SkippingWithoutThePearlsLeadsToTheShop) {
    OrdersGame game;
    game.SetPearls(4);
    game.StockWarehouse("Shredded", 10);
    game.Open();
    game.TapSoon("_manualChapter/../_hardPayButton/../_btBuy");
    game.Run(0.2);
    // Four pearls do not cover the price of ten, so nothing is taken, the wait goes on and the
    // shop opens at the pearls.
    EXPECT_EQ(ShelfInSight(game), "Hard");
    EXPECT_TRUE(game.Is(Manual, Cooldown));
    EXPECT_EQ(game.Pearls(), 4);
}

TEST(OrdersWindow, TheWaitCanBeSkippedToItsEndAndWhileTheOtherOrderIsUnderWay) {
    OrdersGame game;
    game.SetPearls(16);
    game.Offer();
    game.Open();
    // The special order is now under way while the manual one waits. Skipping that wait costs 10
    // of the 16 pearls, but leads to BlockedForAWhile instead of NotStarted.
    game.Order(Special)->Set<CChosenOrderVariant>(Small);
    game.Order(Manual)->Set<CTradeOrderState>(Cooldown);
    AddTimer(*game.Order(Manual), 20, 120);
    game.Run(1);
    EXPECT_TRUE(game.IsShown("_manualChapter/../_adsButton"));
    game.TapSoon("_manualChapter/../_hardPayButton/../_btBuy");
    game.Run(0.2);
    EXPECT_TRUE(game.Is(Manual, BlockedForAWhile));
    EXPECT_EQ(game.Pearls(), 6);
}

TEST(OrdersWindow, PricesFollowTheVariantsAndCardsKeepTheirPlacesUntilTheWindowOpensAgain) {
    OrdersGame game;
    game.Offer();
    game.Open();
    EXPECT_TRUE(game.IsShown("Small/../_btBuy") && game.IsShown("Big/../_btWatchAds"));
    // The flag decides the button: true gives the video, false the plain one. Offer has set them
    // the other way round, so both cards must change while the window is open.
    game.SetRewards(Manual, Small, true);
    game.SetRewards(Manual, Big, false);
    game.Run(0.1);
    EXPECT_TRUE(game.IsShown("Small/../_btWatchAds") && game.IsShown("Big/../_btBuy"));

    // Asks for whatever card stands in the second place, so a change in the result means that the
    // cards have moved.
    const auto middle = [&] { return game.Get<OrdersScreen>().GetObject(TutorialObject::SecondOrderButton, {}); };
    const auto before = middle();
    for (int i = 0; i < 8; ++i) {
        // New stock and new rewards give the window reasons to update in each pass, yet the cards
        // must not be dealt again.
        game.StockWarehouse("Bales", 1);
        game.SetRewards(Special, Small, true);
        game.Run(0.1);
        EXPECT_EQ(middle(), before);
    }
    std::set<Engine::Transform*> dealt;
    for (int i = 0; i < 12; ++i) {
        game.RunUntil(game.Get<ScreenManager>().HideAllScreensAsync<OrdersScreen>());
        game.Open();
        dealt.insert(&*middle());
    }
    // The set keeps each card that has stood in the middle. Over twelve openings all three must
    // have been there.
    EXPECT_EQ(dealt.size(), 3U);
}

TEST(OrdersWindow, AChoiceCountsAtOnceAndIsShownWhenTheOtherCardsHaveGone) {
    OrdersGame game;
    game.Offer();
    game.Open();
    game.Tap("Small/../_btBuy");
    game.Run(0.1);
    // The order is active 0.1 s after the tap, while its card is still on view: the model does not
    // wait for the slide, only the progress panel does.
    EXPECT_TRUE(IsOrderActive(*game.Order(Manual)));
    EXPECT_TRUE(game.IsShown("Small/../_btBuy"));
    game.RunUntil([&] { return game.IsShown("_manualChapter/_progressPanel"); }, 0.5);
}

TEST(OrdersWindow, AChoiceWhoseSlideIsCutShortStandsAndTheNextCardsAreInPlace) {
    OrdersGame game;
    game.Offer();
    game.Open();
    game.Tap("Small/../_btBuy");
    game.Run(0.1);
    // Hides the window in the middle of the slide, which leaves the cards wherever they were at
    // that moment.
    game.RunUntil(game.Get<ScreenManager>().HideAllScreensAsync<OrdersScreen>());
    game.Open();
    // The order must go through its reward, its chest and its wait before the cards are offered
    // anew. Only then can it be seen whether all three are back where a tap reaches them.
    game.TapSoon("_manualChapter/../_takeReward");
    game.TapSoon("OpenChestView/../_btBegin");
    game.TapSoon("OpenChestView/../_btContinue");
    game.Mission().Add<CSkipOrderTimeout>();
    game.RunUntil([&] { return game.Is(Manual, NotStarted); });
    game.Run(1);
    for (const std::string card : {"Small", "Medium", "Big"}) EXPECT_TRUE(game.CanTouch(card + "/../_btChest")) << card;
}

TEST(OrdersWindow, AChoiceThatIsOvertakenLeavesTheCardsWithoutTheirButtons) {
    OrdersGame game;
    game.Offer();
    game.Open();
    game.Tap("Big/../_btWatchAds");
    // The other order gets under way while the video for Big is still running. When the video
    // ends, the manual order is already blocked, so the choice is refused with an error and the
    // cards say why.
    game.Order(Special)->Set<CChosenOrderVariant>(Small);
    game.Run(7);
    EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("invalid state=BlockedForAWhile")));
    for (const std::string card : {"Small", "Medium", "Big"}) {
        EXPECT_TRUE(game.IsShown(card + "/_anotherOrderActiveText")) << card;
        EXPECT_FALSE(game.IsShown(card + "/_btChoose")) << card;
    }
}

TEST(OrdersWindow, ADoubledRewardIsPaidOnceWhenTheGameEndsAtItsChest) {
    OrdersGame game;
    game.SetPearls(0);
    game.Offer();
    game.Open();
    game.Tap("Small/../_btBuy");
    game.TapSoon("_manualChapter/../_multiplyReward/_btWatchAds");
    game.RunUntil([&] { return game.Get<ScreenManager>().IsInStack<OpenChestScreen>(); });
    game.Restart();
    game.Run(1);
    // The doubled reward is 14 and the count began at 0. A payment lost in the restart would leave
    // less, and one made both before and after it would give 28.
    EXPECT_EQ(game.Pearls(), 14);
    EXPECT_TRUE(game.Is(Manual, Cooldown));
}

TEST(OrdersWindow, TheChestOfASmallOrderCostsAVideoAndComesOnceWheneverTheGameEnds) {
    OrdersGame game;
    TestOrders::AlwaysAddChest(game);
    game.Restart();
    // The chest holds cards for managers, so the sum over all managers tells whether it has been
    // handed out: unchanged until the reward is taken, more afterwards, and no more after another
    // restart.
    const auto cards = [&] {
        int count = 0;
        for (const Entity& manager : game.Mission().AllOf<CManager>()) count += manager.GetValue<CCardCount>();
        return count;
    };
    const int before = cards();
    game.Draw();
    game.Open();
    EXPECT_TRUE(game.IsShown("Medium/../_btBuy") && game.IsShown("Big/../_btBuy"));
    game.Tap("Small/../_btWatchAds");
    game.RunUntil([&] { return IsOrderActive(*game.Order(Manual)); });
    // Ends the game three times at different stages of the same order. It must still be active
    // after each restart, or the rest of the test would have no order to work with, hence the
    // ASSERT.
    for (const double seconds : {0.1, 2.0, 60.0}) {
        game.Restart(8h);
        ASSERT_TRUE(IsOrderActive(*game.Order(Manual)));
        game.Run(seconds);
    }
    game.Open();
    EXPECT_FALSE(game.IsShown("_manualChapter/../_multiplyReward"));
    EXPECT_EQ(cards(), before);
    game.TapSoon("_manualChapter/../_takeReward");
    game.RunUntil([&] { return game.Get<ScreenManager>().IsInStack<OpenChestScreen>(); });
    const int after = cards();
    EXPECT_GT(after, before);
    // The game ends with the chest's screen still in the stack, after the cards have been counted.
    // They must neither vanish nor be given a second time.
    game.Restart();
    game.Run(1);
    EXPECT_EQ(cards(), after);
    EXPECT_TRUE(game.Is(Manual, Cooldown));
}

TEST(OrdersWindow, WhoNeedNotWatchVideosHasBothButtonsToo) {
    OrdersGame game;
    game.SetPearls(0);
    game.Offer();
    game.Open();
    game.Tap("Small/../_btBuy");
    game.RunUntil([&] { return game.IsShown("_manualChapter/../_takeReward"); });
    EXPECT_TRUE(game.IsShown("_manualChapter/../_multiplyReward/../_adsIcon"));
    // Added while the window is open: the icon has to go, but the button stays. The tap then
    // doubles the reward within 0.2 s, with no video to wait for.
    game.Mission().Add<CNoAdsPurchased>();
    game.Run(0.1);
    EXPECT_FALSE(game.IsShown("_manualChapter/../_multiplyReward/../_adsIcon"));
    game.TapSoon("_manualChapter/../_multiplyReward/_btWatchAds");
    game.Run(0.2);
    EXPECT_EQ(game.Pearls(), 14);
}

TEST(OrdersWindow, CountsWhatIsAboardAndLetsTheWindFlyAfterTheChest) {
    OrdersGame game;
    game.Offer();
    game.Open();
    game.Order(Manual)->Set<CChosenOrderVariant>(Big);
    const auto goods = [&] { return game.Text("_manualChapter/_progressPanel/_resourcesWidget"); };
    game.RunUntil([&] { return game.IsShown("_manualChapter/_progressPanel"); });
    // The digits before the bracket are the end of a colour code in the text. At first a 0 stands
    // in one colour; once the reward is due, the second check looks only for the other colour and
    // leaves the amount open.
    EXPECT_THAT(goods(), HasSubstr("7A8790>0/"));
    game.RunUntil([&] { return game.Is(Manual, RewardNotReceived); });
    game.Run(0.1);
    EXPECT_THAT(goods(), HasSubstr("27913F>"));
    EXPECT_FALSE(game.IsShown("_manualChapter/../_multiplyReward")); // a chest cannot be doubled

    const auto isWindFlying = [&] { return game.IsShown("Effects/Wind"); };
    game.TapSoon("_manualChapter/../_takeReward");
    game.TapSoon("OpenChestView/../_btBegin");
    game.TapSoon("OpenChestView/../_btContinue");
    // Checked straight after the tap, with no Run in between: the wind must not be flying yet, but
    // has two seconds to begin.
    EXPECT_FALSE(isWindFlying());
    game.RunUntil(isWindFlying, 2);
}

TEST(OrdersWindow, ListsTheGoodsThatAreExpectedAndHasRoomForAll) {
    OrdersGame game({.Screen = {540, 960}, .Language = "Russian"});
    GetSlot(game.Mission(), DbEntityId("Press_01"))->Add<COpened>();
    game.StockWarehouse("Rope", 2);
    game.Run(0.1);
    const auto& panels = game.Get<PanelsViewFactory>();
    std::vector<std::pair<std::string, int>> lines;
    for (const auto& line : panels.CreateStorageViewModel(panels.DetermineProductionResources()).Resources)
        lines.emplace_back(line.ResourceDefinition->Id.Id(), line.MaxResValue);
    // Bales are listed with 0 because the opened press makes them expected, Rope because two are
    // in stock. Goods that are neither expected nor stocked are left out.
    EXPECT_THAT(lines, ElementsAre(Pair("Bales", 0), Pair("Rope", 2)));

    const auto& goods = game.Get<const IDbContext>().All<ProductionResourceDefinition>();
    // The waste never comes there, so it can stand for the good that the game has next.
    const_cast<ProductionResourceDefinition*>(goods.Find(DbEntityId("Unsorted")))->ResNameTerm = "Good/Lanterns";
    // With every good in stock the list is as long as it can get, and the small screen and the
    // Russian texts leave it little room.
    for (int i = 0; i < 4; ++i)
        for (const ProductionResourceDefinition* good : goods) game.StockWarehouse(good->Id.Id(), 1);
    game.Offer();
    game.Open();
    game.Picture("orders-all-goods");
    EXPECT_THAT(TextFit::Faults(ByName::One("OrdersView")), IsEmpty());
    // An accepted order replaces its cards with the progress panel, a second layout that needs its
    // own look for texts that do not fit.
    game.Order(Manual)->Set<CChosenOrderVariant>(Big);
    game.Run(0.5);
    game.Picture("orders-all-goods-accepted");
    EXPECT_THAT(TextFit::Faults(ByName::One("OrdersView")), IsEmpty());
}
