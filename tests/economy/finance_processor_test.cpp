/*
 * Tests how prices are paid and rewards given by the finance processor, and by the helper that
 * joins the two. Each price or reward type is handled by a processor that comes with a mission
 * container, so a test loads a mission first and may bind its own processors into it. A grant is
 * reported, changes the model, and then queues its notices; the task ends when the last window has
 * closed. The helper checks all prices before it takes any, and grants only after payment.
 */
#include "economy/ads/rewarded_video_price.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance_test.h"
#include "harness/checks/error_of.h"

#include <limits>

using namespace Client;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using FinanceProcessorTest = FinanceTest;

// Notes each chest with its contents but gives none of them, so balances in the tests below never
// come from a chest.
struct NotedChests : RewardProcessor<ChestReward> {
    void Give(const ChestReward& chest, const Grant& grant) override {
        Opened.push_back(ToText(chest) + " " + ToText(PackReward(chest.AdditionalRewards)));
        grant.Announce();
    }
    std::vector<std::string> Opened;
};

// A video that can always be paid with and is over at once: the empty task it returns has already
// ended.
struct InstantVideos : PriceProcessor<RewardedVideoPrice> {
    bool IsEnough(const RewardedVideoPrice&) const override { return true; }
    std::string GetLabel(const RewardedVideoPrice&, LabelOptions) const override { return "Watch"; }
    Task<> ProcessAsync(const RewardedVideoPrice&, const PurchaseAdditionalInfo&) override { return {}; }
};
void BindInstantVideos(Container& mission) { mission.Bind<InstantVideos>().As<IPriceProcessor>(); }

TEST_F(FinanceProcessorTest, PaysWholeAmountsOrNothing) {
    LoadMission();
    Model().Set(Coins, 100);
    EXPECT_THROW(Finance().ProcessAsync(GameResourceBigPrice::Soft(101)).Result(), NotEnoughResourceException);
    // No balance reaches an infinite price, and the question must not fail on the conversion to a
    // big integer.
    EXPECT_FALSE(Finance().IsEnough(GameResourcePrice::Soft(std::numeric_limits<double>::infinity())));
    Finance().ProcessAsync(std::make_shared<FreePrice>()).Result();
    EXPECT_EQ(Model().Get(Coins), 100);

    // The fraction is dropped, so 100 coins are enough for 100.9.
    Finance().ProcessAsync(GameResourcePrice::Soft(100.9)).Result();
    EXPECT_EQ(Model().Get(Coins), 0);
    // A null price is an error of the caller, unlike a FreePrice, which is paid with nothing.
    EXPECT_THROW(Finance().ProcessAsync(PricePtr()).Result(), ArgumentError);
}

TEST_F(FinanceProcessorTest, TellsWhenAPriceComesWithinReachUntilTheMissionEnds) {
    LoadMission();
    std::vector<bool> heard;
    const Subscription button = Finance().SubscribeEnoughChanged(
        GameResourcePrice::Soft(10), [&](bool isEnough) { heard.push_back(isEnough); });
    for (const int amount : {5, 10, 20, 9, 0}) Model().Set(Coins, amount);
    // Only a crossing of the price is told: 10 reaches it and 9 falls below, while 20 and 0 change
    // nothing.
    EXPECT_THAT(heard, ElementsAre(false, true, false));

    // The subscription ends with its mission although its handle is still held, so the 50 coins go
    // unheard.
    LoadMission();
    Model().Set(Coins, 50);
    EXPECT_EQ(heard.size(), 3u);
}

TEST_F(FinanceProcessorTest, ProcessorsGoWithTheirMission) {
    // Returns nothing on purpose: only the error counts, and "no error" means that a processor was
    // found.
    const auto label = [&] { Finance().GetLabel(RewardedVideoPrice::Orders); };
    LoadMission(BindInstantVideos);
    EXPECT_EQ(ErrorOf(label), "no error");
    LoadMission();
    EXPECT_EQ(ErrorOf(label), "Cannot find processor for RewardedVideoPrice");

    // Also those of a container that ends without a word. They answer before they are initialized.
    Container::Owner careless = Container::Create();
    BindInstantVideos(*careless);
    // Adds the processors of a container that was never started.
    Finance().ResolveProcessors(*careless);
    EXPECT_EQ(ErrorOf(label), "no error");
    // Destroying the container is enough to take its processors out of finance again.
    careless.reset();
    EXPECT_EQ(ErrorOf(label), "Cannot find processor for RewardedVideoPrice");
}

TEST_F(FinanceProcessorTest, AGrantIsReportedThenGivenThenShown) {
    LoadMission();
    const Subscription report = Finance().RewardGranted.Subscribe(
        [&](const IReward&, bool, const PurchaseAdditionalInfo& info) { _window.Shown.push_back(info.ScreenType); });
    const Subscription counter = Model().AddResourceChanged([&](const RewardViewOptions* options) {
        // The handler also runs without options, as on subscribing. Only a change made by a grant
        // with options is noted.
        if (options) _window.Shown.push_back("counted" + options->TitleText);
    });
    const Task<> grant = Finance().ProcessAsync(GameResourceReward::Hard(5.7), false, {.TitleText = "!"});
    EXPECT_EQ(Model().Get(Pearls), 5);
    // All three steps have happened before a frame runs. The model already holds 5 pearls when the
    // window opens.
    EXPECT_THAT(_window.Shown, ElementsAre("UnknownScreen", "counted!", testing::StartsWith("HardCurrency=")));
    EXPECT_FALSE(grant.HasEnded());
    _game.RunUntil(grant);
}

TEST_F(FinanceProcessorTest, NotEveryGrantIsShown) {
    LoadMission();
    NoticeCollector collector;
    // Coins have no notice in the table of the fixture, so this grant ends at once.
    Finance().ProcessAsync(GameResourceReward::Soft(1)).Result();
    Finance().ProcessAsync(GameResourceReward::Hard(2), false, {.NotifyEnabled = false}).Result();
    // Give leaves the notice with the collector and opens no window. Showing it is up to the
    // caller.
    Finance().Give(std::make_shared<GameResourceBigReward>(Pearls, 3), collector);
    EXPECT_EQ(Model().Get(Pearls), 5);
    EXPECT_THAT(_window.Shown, IsEmpty());
    EXPECT_EQ(collector.Notices().size(), 1u);
}

TEST_F(FinanceProcessorTest, APackComesInChestsAndStaysAsItIs) {
    NotedChests chests;
    LoadMission([&](Container& mission) { mission.BindInstance(chests).As<IRewardProcessor>(); });
    const auto small = std::make_shared<ChestReward>(DbEntityId("small"));
    const RewardPtr cogs = GameResourceReward::Upgrade(2), pearls = GameResourceReward::Hard(3);
    const auto pack = [](std::vector<RewardPtr> rewards) { return std::make_shared<PackReward>(std::move(rewards)); };

    const Task<> grant = Finance().ProcessAsync(pack({cogs, small, pearls, small}));
    // The first chest takes the loose rewards of the pack, in their order, and the second gets
    // none.
    EXPECT_THAT(std::exchange(chests.Opened, {}), // both before the first window has closed
        ElementsAre("[Chest small] PackReward=UpgradeCurrency=2,HardCurrency=3", "[Chest small] PackReward="));
    // The loose rewards went into a copy, so the caller's chest can be granted again unchanged.
    EXPECT_THAT(small->AdditionalRewards, IsEmpty());
    _game.RunUntil(grant);
    EXPECT_EQ(_window.Shown.size(), 2u);

    _game.RunUntil(Finance().ProcessAsync(pack({cogs})));
    Finance().ProcessAsync(pack({cogs, pearls}), false, {.NotifyEnabled = false}).Result();
    // A pack without a chest gets an empty one to be shown in. With notices off it needs none, and
    // the balances below come from that grant alone.
    EXPECT_THAT(chests.Opened, ElementsAre("[Chest chest_empty_1] PackReward=UpgradeCurrency=2"));
    EXPECT_EQ(Model().Get(Cogs), 2);
    EXPECT_EQ(Model().Get(Pearls), 3);

    small->AdditionalRewards = {pearls}; // what lay in the chest stays there
    _game.RunUntil(Finance().ProcessAsync(pack({small, cogs})));
    EXPECT_EQ(chests.Opened.back(), "[Chest small] PackReward=HardCurrency=3,UpgradeCurrency=2");
    // The mission refers to the local chests, so it has to end before they go out of scope.
    _mission.reset();
}

TEST(Rewards, AreMultipliedAsCopies) {
    const auto coins = std::make_shared<GameResourceReward>(GameResourceId::SoftCurrency, 10, "heap");
    coins->ViewVfx = "sparks";
    const auto more = Multiply(coins, 1.5f);
    EXPECT_EQ(more->Amount, 15);
    // The look is copied, the effect is not: the joined text has no "sparks".
    EXPECT_EQ(more->ViewId + more->ViewVfx, "heap");
    EXPECT_EQ(coins->Amount, 10);
    // Without a factor the same object comes back, not a copy.
    EXPECT_EQ(Multiply(coins, std::nullopt), coins);

    // Big amounts are multiplied by the whole part of the factor: 10 times 2, not 2.5.
    EXPECT_EQ(Multiply(std::make_shared<GameResourceBigReward>(GameResourceId::Scores, 10), 2.5f)->Amount, 20);
    EXPECT_EQ(ToText(*Multiply(RewardPtr(std::make_shared<IdleTimeReward>(60)), 2)), "IdleTime=120");
    EXPECT_EQ(Multiply(EmptyReward::Instance(), 2), EmptyReward::Instance());
}

class FinanceHelperTest : public FinanceTest {
protected:
    FinanceHelperTest() { LoadMission(BindInstantVideos); }

    FinanceHelper& _helper = _game.Get<FinanceHelper>();
    // Declared before the subscriptions, whose handlers write to it, so that it outlives them.
    std::vector<std::string> _heard;
    const Subscription _clicked =
        _helper.VideoClicked.Subscribe([this](const std::string& place) { _heard.push_back(place); });
    const Subscription _spent = _helper.ResourceSpent.Subscribe([this](const ResourceSpent& spent, const auto&) {
        _heard.push_back(Text::Format("{0} of {1} for {2}", spent.Cost, spent.PrevValue, spent.AnalyticsId));
    });
    const Subscription _granted =
        Finance().RewardGranted.Subscribe([this](const IReward&, bool isPurchased, const auto&) {
            _heard.emplace_back(isPurchased ? "purchased" : "earned");
        });
};

TEST_F(FinanceHelperTest, PaysReportsAndGrants) {
    const RewardPtr reward = GameResourceReward::Soft(1, "", "gift");
    Model().Set(Pearls, 1000);
    const auto paid = [this] { _heard.emplace_back("paid"); };
    // The order below is fixed: video clicked, resource spent, callback called, reward granted.
    // The pearls make it a purchase; the next call costs only a video and nothing, so its reward
    // counts as earned.
    _helper.ProcessAsync({RewardedVideoPrice::Orders, GameResourcePrice::Hard(150)}, reward, {}, paid).Result();
    _helper.ProcessAsync({RewardedVideoPrice::WelcomeBack, std::make_shared<FreePrice>()}, reward).Result();
    // The report holds 64 bits: a balance beyond that is told as the largest signed value, while
    // the model keeps all of it.
    Model().Set(Coins, BigInt::FromDouble(1e30));
    _helper.ProcessAsync({GameResourceBigPrice::Soft(7)}, "boat").Result();
    EXPECT_THAT(_heard, ElementsAre("orders", "150 of 1000 for gift", "paid", "purchased", "welcome_back", "earned",
                            "7 of 9223372036854775807 for boat"));
}

TEST_F(FinanceHelperTest, TakesNothingUnlessAllCanBePaid) {
    Model().Set(Coins, 100);
    // The first lacks a pearl. In the second each price alone could be paid, but both draw on the
    // same coins: 60 + 41 = 101. The third has a video that can be paid and coins that cannot.
    const std::vector<PricePtr> cases[] = {{GameResourcePrice::Soft(60), GameResourcePrice::Hard(1)},
        {GameResourcePrice::Soft(60), GameResourceBigPrice::Soft(41)},
        {RewardedVideoPrice::Orders, GameResourcePrice::Soft(101)}};
    for (const auto& prices : cases)
        EXPECT_THROW(_helper.ProcessAsync(prices, EmptyReward::Instance()).Result(), NotEnoughResourceException);
    EXPECT_EQ(Model().Get(Coins), 100);
    // Not even the video was clicked, so all prices are checked before the first one is processed.
    EXPECT_THAT(_heard, IsEmpty());
}

} // namespace
