/*
 * Opens the bank in a running game, buys from its cards by touch, and compares balances, texts and
 * visible parts with the item definitions. Tests change those definitions in place through Edit
 * and then open the page, so that the cards are filled from the changed values. Cards are found by
 * the id in their object's name, and looked up anew after each change. Several tests open the bank
 * twice, because a card used before may still show something of its former item. A restart has to
 * be followed by Settle before anything is touched.
 */
#include "buildings/model/building_components.h"
#include "buildings/model/production_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/prices/resource_prices.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/text/localization_helper.h"
#include "harness/checks/shop_shelf.h"
#include "harness/checks/view_faults.h"
#include "harness/touch_target.h"
#include "shop/income/income_rewards.h"
#include "shop/shop_test.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"

using namespace Client;
using namespace Engine;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;
using namespace std::chrono_literals;

namespace {

// Starts the game for each test and waits until the bank's button on the main view takes a touch.
class Shop : public ShopTest {
protected:
    Shop() {
        _game.Start();
        Settle();
    }
    void Settle() {
        _game.RunUntil([this] { return _game.CanTouch("MainView/../Bank/Button"); });
    }

    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }
    BigInt Pearls() { return _game.Amount(GameResourceId::HardCurrency); }
    void SetPearls(int amount) { _game.Get<FinanceModel>().Set(GameResourceId::HardCurrency, amount); }

    const BankItemDefinition& Item(const char* id) { return *Configs().Get<BankItemDefinition>(DbEntityId(id)); }
    // Takes the const off the definition the game itself reads, so a change holds for the rest of
    // the test. Tests that restart make their edits afterwards.
    BankItemDefinition& Edit(const char* id) { return const_cast<BankItemDefinition&>(Item(id)); }

    void Open(const char* id) { Open({Item(id).ShopType, Item(id).CategoryId}); }
    // The end of ShowAsync is not enough: the screen may not take a finger yet, so this also waits
    // for its Close button.
    void Open(BankScreenArgs args) {
        _game.RunUntil(Screens().ShowAsync<BankScreen>(args));
        _game.RunUntil([this] { return _game.CanTouch("BankView/../Close"); });
    }
    void Close() { _game.RunUntil(Screens().HideAsync<BankScreen>()); }

    // The space after the id belongs to the search: "[#10 " does not match a card named "[#101 ".
    // Hidden cards are passed over, so an empty result means that the item is not on show.
    Ref<BankItemWidget> Card(const std::string& id) {
        for (const auto& card : ByName::One("BankView").FindBelow<BankItemWidget>(Hidden::Skip))
            if (card->Object().Name().find("[#" + id + " ") != std::string::npos) return card;
        return {};
    }
    // Part of a label is enough, so amounts looked for should not occur within others. Hidden
    // labels do not count, which matters for timers that a card has put away.
    static bool Says(const Ref<BankItemWidget>& card, const std::string& text) {
        return std::ranges::any_of(card->Object().FindBelow<Label>(Hidden::Skip),
            [&](const auto& label) { return label->Text().find(text) != std::string::npos; });
    }

    // Presses its button, and taps through whatever that brings up.
    void Buy(const char* id) {
        _game.Tap(Card(id)->BtBuy()->ShownButton().Object());
        // Ends when the bank has been on top and open to touch for a whole second, four steps in a
        // row, or gives up after 60 seconds. A single look would not do, as another window may
        // still be on its way.
        for (double rest = 0, total = 0; rest < 1 && total < 60; total += 0.25) {
            _game.Run(0.25);
            const bool isBack = Screens().IsOnTop<BankScreen>() && _game.CanTouch("BankView/../Close");
            // Any step with something over the bank starts the second again.
            rest = isBack ? rest + 0.25 : 0;
            for (const char* button : {"OpenChestView/../_btBegin", "OpenChestView/../_btContinue",
                     "GetRewardsView/../Take", "IdleTimeView/../_btBegin", "IdleTimeView/../_btContinue"})
                if (_game.IsShown(button) && _game.CanTouch(button)) _game.Tap(button);
        }
        EXPECT_TRUE(Screens().IsOnTop<BankScreen>());
    }
};

TEST_F(Shop, EveryItemCanBeBoughtAndArrivesOnce) {
    std::vector<std::string> bought;
    const Subscription purchased = _game.Get<BankItemController>().ItemPurchased.Subscribe(
        [&](const BankItemDefinition& item) { bought.push_back(item.Id.Id()); });
    const struct {
        const char* Id;
        int Pearls, LeastCogs, MostCogs; // that it brings; cards for which there is no manager come as cogs
    } deals[] = {{"101", 0, 5, 10}, {"102", 0, 40, 101}, {"201", 0, 50, 50}, {"202", 0, 200, 200}, {"301", 5, 0, 0},
        {"302", 3, 0, 0}, {"401", 0, 0, 0}, {"402", 0, 0, 0}, {"offer_double", 0, 0, 0}, {"offer_offline", 0, 0, 0},
        {"offer_noads", 0, 0, 0}};
    // Gives the skipped time of 401 and 402 a building that earns.
    _game.Tap("Shredder_01/../_buyButton");
    for (const auto& deal : deals) {
        SCOPED_TRACE(deal.Id);
        SetPearls(1000);
        // Taken anew for every deal, since the deals before it and the running works have changed
        // the amounts.
        const BigInt cogs = _game.Amount(GameResourceId::UpgradeCurrency);
        const BigInt coins = _game.Amount(GameResourceId::SoftCurrency);
        Open(deal.Id);
        Buy(deal.Id);
        if (const auto* skip = dynamic_cast<const IdleTimeReward*>(Item(deal.Id).MainReward().get())) {
            const BigInt promised =
                _game.Get<BuildingsParamController>().CalculateTimeRewindIncome(skip->TimeSec, false).SoftIncome;
            EXPECT_GE(_game.Amount(GameResourceId::SoftCurrency) - coins, promised);
            EXPECT_LT(_game.Amount(GameResourceId::SoftCurrency) - coins, promised + 100); // the works go on meanwhile
        }
        // The exchange empties the list for the next deal, so this holds only if the purchase was
        // announced exactly once and nothing else was.
        EXPECT_THAT(std::exchange(bought, {}), ElementsAre(deal.Id));
        // For 301 this is 1000 less its price, plus the 5 pearls it brings.
        EXPECT_EQ(Pearls(), 1000 - CostOf(Item(deal.Id).Price) + deal.Pearls);
        EXPECT_GE(_game.Amount(GameResourceId::UpgradeCurrency), cogs + deal.LeastCogs);
        EXPECT_LE(_game.Amount(GameResourceId::UpgradeCurrency), cogs + deal.MostCogs);
        // Offers leave the page once bought and everything else stays. It has to be asked before
        // Close, while the cards are still there.
        EXPECT_EQ(!Card(deal.Id), Item(deal.Id).ShopType == ShopType::Offers);
        Close();
    }
}

TEST_F(Shop, AnItemThatWaitsCountsDownAndGetsItsBadgeBack) {
    Open("302");
    const auto hasBadge = [&] { return Card("302")->BtBuy()->Tm().Child("_badge")->Object().IsActive(); };
    EXPECT_TRUE(hasBadge());
    // The item costs nothing, so it can be taken with no pearls. The second Buy meets a card that
    // is waiting and brings nothing, which leaves 3 pearls and not 6.
    SetPearls(0);
    Buy("302");
    Buy("302");
    EXPECT_EQ(Pearls(), 3);
    EXPECT_TRUE(Says(Card("302"), "11h 59m"));
    EXPECT_FALSE(hasBadge());

    _game.Pass(12h);
    _game.Run(1.1);
    EXPECT_TRUE(Says(Card("302"), "FREE"));
    EXPECT_TRUE(hasBadge());
}

TEST_F(Shop, WhatThePlayerCannotPayLeadsToThePearlsFromTheStart) {
    const auto leadsOn = [this](const char* id) { // it is blue
        const auto face = Card(id)->BtBuy()->GetButtonTransform().Child("_content");
        return face->Object().Find<Image>()->Color() == Vantor::Color::Parse("#3C8FD6");
    };
    // One pearl short of the price of 30 set below.
    SetPearls(29);
    _game.Restart(); // with nothing that would change afterwards
    Edit("102").Price = GameResourcePrice::Hard(30);
    Settle();
    // The second round meets cards that have been shown before, and begins one pearl short again.
    for (int opening = 0; opening < 2; ++opening) {
        Open("102");
        EXPECT_TRUE(leadsOn("102")) << opening;
        EXPECT_FALSE(leadsOn("201")) << opening;
        _game.Picture("shop-too-dear");
        SetPearls(30);
        // No frame runs between the change and this check, so the open card has to follow the
        // balance at once.
        EXPECT_FALSE(leadsOn("102")) << opening;
        Close();
        SetPearls(29);
    }
}

TEST_F(Shop, WhoCannotPayIsShownThePearlsFromEitherPage) {
    SetPearls(10);
    // The two items lie on different pages, and 10 pearls pay for neither. A refused purchase has
    // to move the view to the "Hard" shelf and take nothing.
    for (const char* id : {"102", "offer_double"}) {
        Open(id);
        EXPECT_EQ(ShelfInSight(_game), Item(id).CategoryId.Id());
        Buy(id);
        EXPECT_EQ(ShelfInSight(_game), "Hard");
        EXPECT_EQ(Pearls(), 10);
        Close();
    }
}

TEST_F(Shop, TheIncomeBonusesActAndAreKept) {
    const auto income = [&] { return _game.Mission().GetValue<CSummaryIncomePerSec>(); };
    _game.Tap("Shredder_01/../_buyButton");
    _game.Run(1);
    const double before = income();
    ASSERT_GT(before, 0);
    // Has to last for both offers, as the balance is not set again.
    SetPearls(450);
    Open("offer_double");
    Buy("offer_double");
    EXPECT_DOUBLE_EQ(income(), 2 * before);
    _game.Restart();
    Settle();
    // Shows that the first offer does not bring this mark, so that its presence at the end is owed
    // to the second.
    EXPECT_FALSE(_game.Mission().Has<COfflineRewardPurchased>());

    Open("offer_offline");
    EXPECT_FALSE(Card("offer_double"));
    Buy("offer_offline");
    _game.Restart();
    Settle();
    _game.Run(1);
    // Still twice and not four times the first income: the doubling is kept through two restarts
    // without being applied again.
    EXPECT_DOUBLE_EQ(income(), 2 * before);
    EXPECT_TRUE(_game.Mission().Has<COfflineRewardPurchased>());
}

TEST_F(Shop, SkippedMinutesBringWhatTheWorksEarnInThem) {
    double perSecond = 0;
    for (Entity& building : _game.Mission().AllOf<CBuildingProdType>()) building.SetFlag<COpened>(true);
    // The buildings just opened need a moment of play before their income is read.
    _game.Run(0.1);
    for (const Entity& building : _game.Mission().AllOf<CBuildingProdType>())
        perSecond += building.GetValue<CIncomePerSec>();

    for (const char* id : {"401", "402"}) {
        const auto& skip = dynamic_cast<const IdleTimeReward&>(*Item(id).MainReward());
        const BigInt coins =
            _game.Get<BuildingsParamController>().CalculateTimeRewindIncome(skip.TimeSec, false).SoftIncome;
        // stod reads the number at the front and stops at the first character that does not fit,
        // so the title must begin with its minutes. At 20 coins a second, 12000 coins make 12000 /
        // (60 * 20) = 10 minutes.
        const double minutes =
            std::stod(LocalizationHelper::GetTranslation(Item(id).TitleTerm)); // "10 min of machine pay"
        EXPECT_NEAR(coins.ToDouble() / (60 * perSecond), minutes, 0.1) << id;
    }
}

TEST_F(Shop, AnEmptyPageAndAnItemWithoutASectionBreakNothing) {
    // No item is on this page, so the sold-out sign stands in for the cards and the page has no
    // tab.
    Open({ShopType::Packs});
    EXPECT_TRUE(_game.IsShown("BankView/../_pSoldOut"));
    EXPECT_FALSE(_game.IsShown("_pTabs/Packs"));

    Edit("201").CategoryId = BankCategory("Nowhere");
    _game.Tap("_pTabs/Resources");
    _game.Run(0.1);
    // One error for the one lost item. Its neighbour 202 is still shown, so a bad category costs
    // no more than its own card.
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("no section 'Nowhere'")));
    EXPECT_FALSE(Card("201"));
    EXPECT_TRUE(Card("202"));
    EXPECT_FALSE(_game.IsShown("BankView/../_pSoldOut"));
}

TEST_F(Shop, ALimitedOfferShowsItsTimeOnAUsedCardAndGoesWithIt) {
    Open("offer_noads"); // these cards have hidden their timers
    Close();
    const auto limit = std::make_shared<LimitedTimeOfferViewFilter>();
    // 90 seconds read as "1m 30s", and as "1m 28s" after two seconds of play. The 91 seconds
    // passed below are more than the 88 left, so the card goes while the bank is open.
    limit->DurationSec = 90;
    Edit("offer_noads").ViewFilters = {limit};
    Edit("offer_noads").BadgeTagId = GameTag("Badge.BankItemoffer_noads");
    Open("offer_noads");
    EXPECT_TRUE(Says(Card("offer_noads"), "1m 30s"));
    _game.Run(2);
    EXPECT_TRUE(Says(Card("offer_noads"), "1m 28s"));
    _game.Pass(91s);
    _game.Run(0.05);
    EXPECT_FALSE(Card("offer_noads"));
}

TEST_F(Shop, AUsedCardKeepsNothingOfItsFormerItem) {
    const auto cogs = [](int amount, std::string effect = {}) {
        const auto reward = std::make_shared<GameResourceReward>(GameResourceId::UpgradeCurrency, amount);
        reward->ViewId = "currency-Upgrade";
        reward->ViewVfx = std::move(effect);
        return reward;
    };
    const auto chest = std::make_shared<ChestReward>(DbEntityId("chest_large"));
    chest->ViewId = "Chest-Large";
    // Closes the bank before the rewards are changed, so that the card is filled again on opening.
    // The amounts used below are all different, which lets a text tell which part of a pack is
    // shown.
    const auto show = [&](const char* id, RewardPtr reward) {
        if (Screens().IsOnTop<BankScreen>()) Close();
        Edit(id).Rewards = {std::move(reward)};
        Open(id);
        return Card(id);
    };

    Edit("offer_noads").ViewId = "Shop item - Pack";
    const auto pack = [&](std::vector<RewardPtr> things) {
        return show("offer_noads", std::make_shared<PackReward>(things));
    };
    const auto three = pack({cogs(11), cogs(22), chest});
    EXPECT_TRUE(Says(three, "22") && Says(three, "x1"));
    // Fills more places than the pack of three did. The pack of two after it must then no longer
    // show the fourth amount, 44.
    EXPECT_TRUE(Says(pack({cogs(11), cogs(22), cogs(33), cogs(44), cogs(55)}), "44"));
    EXPECT_THAT(ViewFaults(ByName::One("BankView")), IsEmpty());
    _game.Picture("shop-pack");
    EXPECT_FALSE(Says(pack({cogs(11), cogs(22)}), "44"));

    Edit("201").MultiplierFirstPurchase = 2;
    EXPECT_TRUE(Says(show("201", cogs(5, "Shine")), "x2 the first time"));
    EXPECT_TRUE(_game.IsShown("BankView/../_vfxRoot/Shine"));
    // With the multiplier and the effect both gone, neither the "x2" text nor the Shine may be
    // left on the card.
    Edit("201").MultiplierFirstPurchase = {};
    EXPECT_FALSE(Says(show("201", cogs(5)), "x2"));
    EXPECT_FALSE(_game.IsShown("BankView/../_vfxRoot/Shine"));
}

// Stands for the window of an offer, and answers at once that the player cannot pay.
struct SampleOfferWindow : UIScreenOf<IScreenArgsWithBankItem>, IBankScreenWindow {
    using UIScreenOf::Arguments;
    // Names the kind of window this one answers for; the test gives its offers a Window of that
    // same type.
    const std::type_info& ScreenType() const override { return typeid(OfferPackWindowDefinition); }
    Task<> ShowAsync() override {
        // Set before the task ends, so the answer is there as soon as the window counts as shown.
        Arguments().Result = WindowResultType::NotEnough;
        return {};
    }
    Task<> HideAsync() override { return {}; }
};

TEST_F(Shop, ATapOnAnOfferOpensItsWindowAndOneOnTheChestOfAPackDescribesThat) {
    _game.AddBindings([](Container& project) { BindScreen<SampleOfferWindow>(project).As<IBankScreenWindow>(); });
    // The restart comes after the new binding and before the edits.
    _game.Restart();
    Settle();
    const auto chest = std::make_shared<ChestReward>(DbEntityId("chest_large"));
    Edit("offer_double").Window = Edit("offer_offline").Window = std::make_shared<OfferPackWindowDefinition>();
    Edit("offer_offline").ViewId = "Shop item - Pack";
    Edit("offer_offline").Rewards = {
        std::make_shared<PackReward>(std::vector<RewardPtr>{GameResourceReward::Hard(1), chest})};
    const auto tap = [&](const char* id, const char* part) {
        _game.Tap(Card(id)->Tm().Child(part)->Object());
        _game.Run(1);
    };
    Open("offer_double");
    // The first part of the pack is pearls, and a tap on it leaves the bank on top. The second
    // part is the chest, whose tap brings up its description.
    tap("offer_offline", "Face/Four/1/_btContent");
    EXPECT_TRUE(Screens().IsOnTop<BankScreen>());
    tap("offer_offline", "Face/Four/2/_btContent");
    EXPECT_EQ(_game.Text("BankItemChestDescriptionView/../Title"), "Captain's chest");
    _game.Back();
    _game.Run(1);
    tap("offer_double", "Face/Tile/_btContent");
    ASSERT_TRUE(Screens().IsOnTop<SampleOfferWindow>());
    // Going back hands over NotEnough, and the bank answers it by moving to the pearls.
    _game.Get<SampleOfferWindow>().GoBack();
    _game.Run(1);
    EXPECT_EQ(ShelfInSight(_game), "Hard");
}

TEST_F(Shop, OpensNothingWhileItGoes) {
    _game.Get<ScreenLocker>().AddUnlocker(ScreenLockTag("Skipping time")); // no lock holds the second finger off
    Open("offer_double");
    _game.Run(0.5); // at first sight it takes no finger
    _game.Touch.Press(1, TouchTarget("BankView/../Close").Point());
    _game.Touch.Press(2, TouchTarget(Card("offer_double")->Tm().Child("Face/Tile/_btContent")->Object()).Point());
    // Both fingers are down before either is lifted. Close is let go first and the offer a frame
    // later, when the bank is already going, and the offer's window must not come up then.
    for (const int finger : {1, 2}) {
        _game.Frames().Run();
        _game.Touch.Lift(finger);
    }
    _game.Run(1);
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
}

TEST_F(Shop, TheTutorialFindsButtonsThatCanBePressed) {
    for (const auto& [anchor, id] :
        {std::pair(TutorialObject::TakeShopChestButton, "101"), {TutorialObject::TakeShopHardButton, "301"}}) {
        Open(id);
        // The transform handed to the tutorial has to lie within the card of the expected item, be
        // active and carry a Button, or the player would be pointed at something that takes no
        // press.
        const Ref<Transform> button = _game.Get<BankScreen>().GetObject(anchor, {});
        ASSERT_TRUE(button);
        EXPECT_TRUE(button->IsBelow(Card(id)->Tm()));
        EXPECT_TRUE(button->Object().IsActive() && button->Object().Find<Button>());
        Close();
    }
}

} // namespace
