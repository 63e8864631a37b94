/*
 * Buys catalogue items in a running test game and checks that price, goods, purchase records and
 * windows agree, also when the game quits, dies or a reward fails. Start sets known prices and 100
 * pearls, and the two events are noted together with the cogs owned at that moment, which shows
 * whether the goods came before or after. Tests that need their own money or bindings call
 * _game.Start directly. Changed items are either edited in place or copied with WithRewards; a
 * copy keeps its id and so shares the purchase history of the original.
 */
#include "economy/ads/components.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/filters/place_filters.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/catalogue_test.h"
#include "economy/floor.h"
#include "game/floor.h"
#include "game/missions/mission_change_controller.h"
#include "ui/dialog/system_dialog_screen.h"

using namespace Client;
using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Shop : public CatalogueTest {
protected:
    void Start() {
        _game.Start();
        Edit<BankItemDefinition>("201").Price = GameResourcePrice::Hard(20);
        Edit<BankItemDefinition>("202").Price = GameResourcePrice::Hard(70);
        Model().Set(Pearls, 100);
        _paid = Bank().ItemPaid.Subscribe([this](const BankItemDefinition& item) { Note("paid", item); });
        _purchased = Bank().ItemPurchased.Subscribe([this](const BankItemDefinition& item) { Note("got", item); });
    }
    void Note(const char* what, const BankItemDefinition& item) {
        _events.push_back(Text::Format("{0} {1} with {2} cogs", what, item.Id, Model().Get(Cogs)));
    }
    // Runs the game until the purchase has ended and passes on its exception. Where the purchase
    // stays open, as behind a dialog, the tests call BuyItemAsync themselves.
    void Buy(const BankItemDefinition* item, PurchaseOptions options = {}) {
        _game.RunUntil(Bank().BuyItemAsync(item, options));
    }
    static std::vector<std::string> Ids(const std::vector<const BankItemDefinition*>& items) {
        std::vector<std::string> ids;
        for (const BankItemDefinition* item : items) ids.push_back(item->Id.Id());
        return ids;
    }

    std::vector<std::string> _events;
    Subscription _paid, _purchased;
};

TEST_F(Shop, ListsAndSells) {
    Start();
    const auto all = Ids(Bank().GetVisibleItems(true));
    EXPECT_THAT(all, testing::IsSupersetOf({"101", "102", "201", "202", "301", "302", "offer_noads"}));
    EXPECT_THAT(Ids(Bank().GetVisibleItems<TimeoutAfterBuyViewFilter>(true)), ElementsAre("101", "301"));

    Buy(Item("201"));
    Buy(Item("202"));
    // Too little money is no exception: the purchase just ends and neither event is raised. 100 -
    // 20 - 70 leaves the 10.
    Buy(Item("202")); // 10 pearls are left
    EXPECT_EQ(Model().Get(Pearls), 10);
    EXPECT_THAT(_events,
        ElementsAre("paid 201 with 0 cogs", "got 201 with 50 cogs", "paid 202 with 50 cogs", "got 202 with 250 cogs"));
    EXPECT_THAT(_rewards.Shown, ElementsAre("UpgradeCurrency=50Handful of cogs", "UpgradeCurrency=200Crate of cogs"));
    EXPECT_EQ(GetCategory(Configs(), Item("202")->Price), BankCategory("Hard"));
    EXPECT_TRUE(GetCategory(Configs(), GameResourceBigPrice::Hard(1)).IsEmpty());
}

TEST_F(Shop, TheFreeChestCostsAVideoAndComesAgainAfterHalfAnHour) {
    Start();
    // The price is a video, which may need some frames before it is ready.
    _game.RunUntil([&] { return Finance().IsEnough(Item("101")->Price); });
    Buy(Item("101"));
    EXPECT_THAT(_rewards.Shown, ElementsAre("[Chest chest_small]"));
    EXPECT_GE(Model().Get(Cogs), 5);

    _game.Restart();
    EXPECT_THROW(Buy(Item("101")), PurchaseRefused);
    // The tolerance covers the seconds that pass during the purchase and the restart.
    EXPECT_NEAR(Bank().GetRemainTimeSec(Item("101")), 1800, 10);
    _game.Pass(30min);
    EXPECT_TRUE(Bank().CanPurchase(Item("101")));
}

TEST_F(Shop, AForcedPurchasePassesTheFiltersAndMultipliesWhatCanBe) {
    Start();
    Buy(Item("302"));
    BankItemDefinition item = Item("302")->WithRewards({GameResourceReward::Soft(100),
        std::make_shared<PackReward>(std::vector<RewardPtr>{GameResourceReward::Soft(7)})});
    // Set after WithRewards, which leaves the multiplier out of the copy.
    item.MultiplierFirstPurchase = 2;
    EXPECT_THROW(Buy(&item), PurchaseRefused);
    Buy(&item, {.ForceCanPurchaseTrue = true});
    // 2 * 100 + 7: the multiplier reaches the plain reward but not the one inside the pack.
    EXPECT_EQ(Model().Get(Coins), 207);
}

TEST_F(Shop, WhoQuitsAtTheFirstWindowKeepsAllRewards) {
    Start();
    Edit<BankItemDefinition>("201").Rewards.push_back(GameResourceReward::Soft(9));
    Bank().BuyItemAsync(Item("201")).Forget();
    // No frame has run yet. The first reward window is open, and the second reward is already
    // granted without ever being shown.
    EXPECT_EQ(_rewards.Shown.size(), 1u);
    EXPECT_THAT(_events, ElementsAre("paid 201 with 0 cogs", "got 201 with 50 cogs"));
    _game.Restart();
    EXPECT_EQ(Model().Get(Coins), 9);
}

TEST_F(Shop, AGameThatDiesHasSavedAllOfAPurchaseOrNothing) {
    _game.Start();
    const BigInt price = CostOf(Item("offer_noads")->Price);
    // The unsaved round has to come first, because after the saved one the item cannot be bought
    // again.
    for (const bool isSaved : {false, true}) {
        Model().Set(Pearls, price);
        // Puts the pearls into the save, so that the death below can only lose the purchase.
        _game.Restart();
        Bank().BuyItemAsync(Item("offer_noads")).Forget(); // the price and the goods are in different records
        // Gives the game time to save by itself. Without it the purchase exists only in memory.
        if (isSaved) _game.Run(8);
        _game.Die();
        _game.Start();
        EXPECT_EQ(Model().Get(Pearls), isSaved ? 0 : price);
        EXPECT_EQ(_game.Mission().Has<CNoAdsPurchased>(), isSaved);
        EXPECT_EQ(Bank().CanPurchase(Item("offer_noads")), !isSaved);
    }
}

TEST_F(Shop, AGrantThatGivesNothingCostsNothing) {
    Start();
    BankItemDefinition item =
        Item("offer_noads")->WithRewards({std::make_shared<ChestReward>(DbEntityId("chest_lost"))});
    Model().Set(Pearls, 500);
    const Task<> purchase = Bank().BuyItemAsync(&item);
    // Checked before any frame runs: the balance, the right to buy and the count are as before the
    // call.
    EXPECT_EQ(Model().Get(Pearls), 500);
    EXPECT_TRUE(Bank().CanPurchase(&item));
    EXPECT_EQ(Model().GetPurchaseCount(item.Id), 0);

    _game.Run(1);
    auto& screens = _game.Get<ScreenManager>();
    ASSERT_TRUE(screens.IsOnTop<SystemDialogScreen>());
    EXPECT_THAT(_game.Dump("SystemDialogView"), HasSubstr("did not go through"));
    // The purchase stays open until the player has closed the message. Only "paid" is heard, never
    // "got".
    EXPECT_FALSE(purchase.HasEnded());
    _game.Tap("SystemDialogView/../_uiButton");
    _game.RunUntil(purchase);
    EXPECT_THAT(_events, ElementsAre("paid offer_noads with 0 cogs"));
}

TEST_F(Shop, APurchaseThatFailsLeavesTheOneBeforeItAlone) {
    Start();
    const Task<> first = Bank().BuyItemAsync(Item("201"));
    const std::int64_t time = Model().GetLastPurchaseTime(DbEntityId("201"));
    _game.Run(0.5);
    // The first purchase must still be under way, or the failing one would not overlap it.
    ASSERT_FALSE(first.HasEnded());

    // Has the id 201 as well, so undoing it carelessly would damage the count and the time of the
    // first purchase.
    const BankItemDefinition broken = Item("201")->WithRewards({std::make_shared<RewardWithoutProcessor>()});
    Buy(&broken, {.EnableNotifications = false});
    _game.RunUntil(first);
    // 100 - 20: only the first purchase is paid for.
    EXPECT_EQ(Model().Get(Pearls), 80);
    EXPECT_EQ(Model().GetPurchaseCount(broken.Id), 1);
    EXPECT_EQ(Model().GetLastPurchaseTime(broken.Id), time);
}

TEST_F(Shop, AGrantThatFailsHalfWayIsAPurchase) {
    Start();
    // The first reward can be given and the second cannot. The loop tries the pair as it is and
    // then wrapped in a pack.
    const std::vector<RewardPtr> half{GameResourceReward::Upgrade(1), std::make_shared<RewardWithoutProcessor>()};
    for (const auto& rewards : {half, std::vector<RewardPtr>{std::make_shared<PackReward>(half)}}) {
        const BankItemDefinition item = Item("201")->WithRewards(rewards);
        Buy(&item, {.EnableNotifications = false});
    }
    // Something was given each time, so both purchases stand: 100 - 2 * 20 pearls, 2 * 1 cogs and
    // a count of 2.
    EXPECT_EQ(Model().Get(Pearls), 60);
    EXPECT_EQ(Model().Get(Cogs), 2);
    EXPECT_EQ(Model().GetPurchaseCount(DbEntityId("201")), 2);
}

// A window without any view: showing and hiding end at once. ScreenType ties it to
// GenericOfferWindowDefinition, and the using line opens Arguments to the test, which answers
// through it.
struct PlainDescription : UIScreenOf<IScreenArgsWithBankItem>, IBankScreenWindow {
    const std::type_info& ScreenType() const override { return typeid(GenericOfferWindowDefinition); }
    Task<> ShowAsync() override { return {}; }
    Task<> HideAsync() override { return {}; }
    using UIScreenOf::Arguments;
};

TEST_F(Shop, AnItemIsDescribedByTheWindowOfItsKind) {
    _game.AddBindings([](Container& project) { BindScreen<PlainDescription>(project).As<IBankScreenWindow>(); });
    _game.Start();
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    // Item 201 has no window to show, so the answer is there without running a frame.
    EXPECT_EQ(Bank().ShowDescriptionWindowAsync(Item("201"), "Shop").Result(), WindowResultType::None);

    Edit<BankItemDefinition>("102").Window = std::make_shared<GenericOfferWindowDefinition>();
    const Task<WindowResultType> answer = Bank().ShowDescriptionWindowAsync(Item("102"), "Shop");
    _game.Run(1);
    auto& window = _game.Get<PlainDescription>();
    EXPECT_EQ(window.Arguments().Definition, Item("102"));
    EXPECT_EQ(window.Arguments().RootWindow, "Shop");
    // The result is set before the window closes, since closing it is what ends the waiting call.
    window.Arguments().Result = WindowResultType::Buy;
    window.GoBack();
    EXPECT_EQ(_game.RunUntil(answer), WindowResultType::Buy);
}

TEST_F(Shop, TheContentCheckFindsItemsThatWouldFail) {
    _game.Start();
    using Spoil = void (*)(BankItemDefinition&);
    // Each case names an item, a part of the expected message and a function that spoils one
    // thing. The lambdas capture nothing, so they convert to plain function pointers.
    const std::tuple<const char*, const char*, Spoil> cases[] = {
        {"201", "Needs a price", [](auto& it) { it.Price = {}; }},
        {"201", "reward is missing", [](auto& it) { it.Rewards = {}; }},
        {"201", "categoryId", [](auto& it) { it.CategoryId = BankCategory("Fish"); }},
        {"201", "titleTerm", [](auto& it) { it.TitleTerm = "Shop/Fish"; }},
        {"101", "waiting time", [](auto& it) { it.ViewFilters = {}; }},
        {"301", "badgeTagId", [](auto& it) { it.BadgeTagId = {}; }},
        {"301", "OfferBonusWindowDefinition",
            [](auto& it) { it.ViewFilters = {std::make_shared<HasLastChanceViewFilter>()}; }},
        {"201", "locationId", [](auto& it) { it.ViewFilters = {std::make_shared<OnLocationViewFilter>()}; }},
    };
    for (const auto& [id, fault, spoil] : cases) {
        // A copy, not a reference, so that the item can be put back below and the faults of one
        // case do not reach the next.
        const BankItemDefinition sound = *Item(id);
        spoil(Edit<BankItemDefinition>(id));
        std::vector<std::string> faults;
        CheckCatalogue(Configs(), faults);
        CheckWorld(Configs(), faults);
        // One change may cause further faults, so the list only has to contain the expected one.
        EXPECT_THAT(faults, Contains(HasSubstr(fault)));
        Edit<BankItemDefinition>(id) = sound;
    }
}

TEST(BankItem, GetsWhatASpreadsheetLeavesOutAndIsCopiedWithoutItsLures) {
    BankItemDefinition item;
    item.Id = DbEntityId("7");
    item.MultiplierFirstPurchase = 0;
    // Fills the gaps: a badge made from the id, a filter that always displays, and no multiplier
    // in place of 0.
    item.CompleteImport();
    EXPECT_EQ(item.BadgeTagId, GameTag("Badge.BankItem7"));
    EXPECT_TRUE(item.Has<AlwaysDisplayViewFilter>());
    EXPECT_FALSE(item.MultiplierFirstPurchase);

    item.MultiplierFirstPurchase = 2;
    item.FakeDiscount.emplace();
    // The copy keeps the badge and the filters but drops the multiplier and the fake discount.
    const BankItemDefinition copy = item.WithRewards({});
    EXPECT_EQ(copy.BadgeTagId, item.BadgeTagId);
    EXPECT_EQ(copy.ViewFilters, item.ViewFilters);
    EXPECT_FALSE(copy.MultiplierFirstPurchase || copy.FakeDiscount);
}

} // namespace
