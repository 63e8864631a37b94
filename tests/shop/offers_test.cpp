/*
 * Plays the special offers through a whole game: the panel of buttons, the offer window,
 * reminders, the last chance and the purchase itself. The fixture stands in as the analytics
 * reporter, so a test can read what was reported beside what is on the screen. Most tests sail to
 * the island of the trader, let time pass in one of several ways and then ask which window is on
 * top. Time spent in Run counts against the offer too, which is why the expected timers lie just
 * below the round number.
 */
#include "shop/offers_test.h"

#include "analytics/analytics_reporter.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "economy/catalogue/filters/place_filters.h"
#include "economy/catalogue/filters/player_filters.h"
#include "economy/catalogue_test.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"
#include "hud/settings/settings_screen.h"
#include "shop/floor.h"
#include "shop/offers/chest/bank_item_chest_description_screen.h"
#include "shop/offers/last_chance/last_chance_lists.h"
#include "shop/offers/last_chance/last_chance_screen.h"
#include "shop/offers/last_chance/last_chance_timer_controller.h"
#include "shop/offers/offer_seller.h"
#include "shop/offers/panel/offers_panel_view.h"
#include "shop/offers/window/offer_bonus_window_screen.h"
#include "ui/screens/main_screen_mark.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace std::chrono_literals;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

struct OfferEvents : IAnalyticsReporter {
    Task<> InitializeAsync(CancellationToken) override { return {}; }
    std::vector<AnalyticsInfo> Info() const override { return {}; }
    void TrackRevenue(const RevenueData&) override {}
    // Keeps one line for each "offer" event, made of its parameters in the order they came. Other
    // triggers are dropped, so an empty list means that no offer was shown, clicked or bought as
    // far as analytics knows.
    void LogEvent(const std::string& trigger, const AnalyticsParameters& parameters) override {
        if (trigger != "offer") return;
        Lines.emplace_back();
        for (const AnalyticsParameter& parameter : parameters) Lines.back() += ToText(parameter);
    }
    std::vector<std::string> Lines;
};

// The order of the bases matters: OfferEvents is built before CatalogueTest and destroyed after
// it, so the reporter bound into the game lives longer than the game does.
class Offers : private OfferEvents, public CatalogueTest {
protected:
    static constexpr auto Buy = "OfferBonusWindowView/../_btBuy", Cross = "OfferBonusWindowView/../Close";

    Offers() {
        // Offers and the binding are set up in the constructor, before a test calls Start.
        _game.AllowOffers();
        _game.AddBindings(
            [this](Container& project) { project.BindInstance<OfferEvents>(*this).As<IAnalyticsReporter>(); });
    }
    void SailTo(const char* island) {
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        _game.Run(2);
    }
    // Where the trader calls for half an hour. His is the only offer of the game that ends.
    void SailToTrader() {
        // Starts the game itself, so a test that calls this does not call Start as well.
        _game.Start();
        SailTo("3");
        // A known sum, on which the later checks of 100 - Cost() rest.
        Model().Set(Pearls, 100);
    }
    // Read from the definition, so the tests hold when the price of the offer changes.
    BigInt Cost() { return CostOf(Item("offer_trader")->Price); }

    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }
    void SetOffersVisible(bool isVisible) { _game.Get<GameTagsModel>().Set(GameTags::Visibility::Offers, isVisible); }
    // Taking also empties the list: each call returns only what was reported since the call
    // before.
    std::vector<std::string> TakeEvents() { return std::exchange(Lines, {}); }

    void Press(const std::string& name) {
        // The second of play after the tap lets windows open or close before the test looks.
        _game.TapSoon(name, 5);
        _game.Run(1);
    }
    void LeaveFor(std::chrono::seconds time) {
        _game.Restart(time);
        _game.Run(2);
    }
    bool IsOpen() { return Screens().IsOnTop<OfferBonusWindowScreen>(); }
    // Needs the offer window on top as well. An ordinary reminder is therefore IsOpen() &&
    // !IsLastChance().
    bool IsLastChance() { return IsOpen() && _game.IsShown("_lastChance"); }
    // Lists the active buttons in the order of the children, so the expectations check the sorting
    // along with the choice. Hidden buttons stay among the children and are skipped.
    std::vector<std::string> Panel() {
        std::vector<std::string> ids;
        for (const auto& button : _game.Find<OffersPanelView>("OffersPanelView")->Root().Children())
            if (button->Object().IsActiveSelf()) ids.push_back(button->Object().Name());
        return ids;
    }
};

TEST_F(Offers, TheStarterOfferWaitsForTheSecondIslandAndPressesNobody) {
    _game.Start();
    _game.Run(2);
    LeaveFor(2h);
    EXPECT_THAT(TakeEvents(), IsEmpty());
    EXPECT_THAT(Panel(), ElementsAre("offer_double"));

    SailTo("2");
    LeaveFor(2h);
    EXPECT_THAT(TakeEvents(), IsEmpty());
    EXPECT_THAT(Panel(), ElementsAre("offer_start", "offer_double"));
    // This offer has no end, so its button shows no clock.
    EXPECT_FALSE(_game.IsShown("offer_start/_timerPanel"));
}

TEST_F(Offers, OneIsBoughtFromThePanelOnceAndArrivesOnce) {
    SailToTrader();
    EXPECT_THAT(TakeEvents(), IsEmpty()); // whoever comes ashore is left in peace
    EXPECT_THAT(Panel(), ElementsAre("offer_trader", "offer_double"));
    // Half an hour less the two seconds that SailTo runs after the landing reads as 29 minutes.
    EXPECT_THAT(_game.Text("offer_trader/../_txtTimer"), testing::StartsWith("29m"));
    EXPECT_FALSE(_game.IsShown("offer_double/_timerPanel"));
    const BigInt cogs = Model().Get(Cogs);

    Press("offer_trader/_button");
    Press(Buy);
    _game.Run(4); // three chests open
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
    EXPECT_EQ(Model().Get(Pearls), 100 - Cost());
    // A lower bound: each of the three chests brings at least 40 cogs, so at least 120 are added.
    EXPECT_GE(Model().Get(Cogs), cogs + 3 * 40);
    EXPECT_THAT(Panel(), ElementsAre("offer_double"));
    // Exactly two events, in this order: the click, then the purchase, which names the panel as
    // its origin.
    EXPECT_THAT(
        TakeEvents(), ElementsAre(HasSubstr("=click]"), testing::ContainsRegex("=purch.*=OffersPanelMediator")));

    // The first return falls within the half hour of the offer, the second long after its end.
    for (const auto time : {10min, 120min}) { // neither a reminder nor a last chance
        LeaveFor(time);
        EXPECT_THAT(TakeEvents(), IsEmpty());
    }
    // The offer counts as having had its last chance although it was bought and no such window
    // came.
    EXPECT_TRUE(_game.Mission().GetValue<CLastChanceAll>().Get(DbEntityId("offer_trader")));
    EXPECT_EQ(Model().Get(Pearls), 100 - Cost());
}

TEST_F(Offers, ALaterChestOfAPackHoldsWhatItsWindowSays) {
    SailToTrader();
    for (const char* common : {"Wren", "Bram", "Ilka"}) { // each chest brings up to 24 cards of theirs
        Entity& manager = _game.Manager(common);
        manager.Set<CManagerLevel>(4);
        // Only ten cards short of what Levels[4] requires, so an earlier chest may already fill
        // the need. The number promised for the third chest must hold even then.
        manager.Set<CCardCount>(GetManagerDef(manager)->Levels[4].RequiredCards - 10);
    }
    Press("offer_trader/_button");
    Press("_rewardsParent/3");
    const int promised = std::stoi(_game.Text("_chestInfo/../Cards/Count"));
    Press("BankItemChestDescriptionView/../Close");
    Press(Buy);
    _game.Run(4);
    int cards = 0;
    // Adds up the manager cards among all recorded rewards, whoever they are for. Other kinds of
    // reward fail the cast and are passed over.
    for (const RewardPtr& reward : _chests.Contents)
        if (const auto* some = dynamic_cast<const ManagersCardReward*>(reward.get())) cards += some->Amount;
    EXPECT_GE(cards, promised);
    // Without this a promise of 0 would satisfy the line above with no cards at all.
    EXPECT_GT(promised, 0);
}

TEST_F(Offers, AFailedPurchaseIsNoSuccessWhateverWasBoughtBefore) {
    SailToTrader();
    BankItemDefinition& item = EditItem(_game, "offer_trader");
    item.ViewFilters.erase(item.ViewFilters.begin()); // it can be bought again
    // Leaves one successful purchase on record. With no pearls left, the seller must answer for
    // the new attempt and not find the old purchase and call that a success.
    Bank().ProcessRewardAsync(&item, false, true).Result();
    Model().Set(Pearls, 0);
    EXPECT_FALSE(_game.RunUntil(_game.Get<OfferSeller>().TryBuyAsync(item)));
}

TEST_F(Offers, OneIsForSaleAsSoonAsThePlayerHasThePearls) {
    SailToTrader();
    // One pearl too few leaves the window open after the press. With exactly the price the same
    // button sells, and nothing remains.
    Model().Set(Pearls, Cost() - 1);
    Press("offer_trader/_button");
    _game.Picture("offer-too-dear");
    Press(Buy);
    EXPECT_TRUE(IsOpen());
    Model().Set(Pearls, Cost());
    Press(Buy);
    _game.Run(4);
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
    EXPECT_EQ(Model().Get(Pearls), 0);
}

TEST_F(Offers, TheCardsOfAPackCountAsOneEntryAtItsEnd) {
    SailToTrader();
    std::vector<RewardPtr> rewards;
    // The three rewards for one manager are shown as a single entry of 5 + 10 + 20 = 35. They come
    // first in the pack, yet their entry stands after the 7 cogs, and there is no third one.
    for (const int amount : {5, 10, 20}) {
        const auto cards = std::make_shared<ManagersCardReward>(DbEntityId("Wren"), amount);
        cards->ViewId = "Manager-Wren";
        rewards.push_back(cards);
    }
    rewards.push_back(GameResourceReward::Upgrade(7, "cog"));
    EditItem(_game, "offer_trader").Rewards = {std::make_shared<PackReward>(rewards)};
    Press("offer_trader/_button");
    EXPECT_THAT(_game.Text("_rewardsParent/1"), HasSubstr("7"));
    EXPECT_EQ(_game.Text("_rewardsParent/2"), "35");
    EXPECT_FALSE(_game.IsShown("_rewardsParent/3"));
}

TEST_F(Offers, ALastChanceWaitsForTheMainScreenAsksBeforeItGoesAndComesOnce) {
    SailToTrader();
    // 1780 of the 1800 seconds are gone, so fewer than 20 remain. Coming back brings the reminder,
    // which has to be closed before the settings can be opened.
    LeaveFor(1780s);
    Press(Cross);
    _game.RunUntil(Screens().ShowAsync<SettingsScreen>());
    // Longer than what is left of the offer, so it ends behind the settings. Its button goes at
    // once, but the last chance holds back until the main screen is on top again.
    _game.Run(25);
    EXPECT_FALSE(IsOpen());
    EXPECT_THAT(Panel(), ElementsAre("offer_double"));
    _game.Back();
    _game.Run(2);
    ASSERT_TRUE(IsLastChance());

    // The first Back leads from the offer to the question whether to leave it. "_btBack" returns
    // to the offer, and only "_btExit" ends the matter.
    _game.Back();
    _game.Run(1);
    _game.Back(); // which does not answer the question
    EXPECT_TRUE(Screens().IsOnTop<LastChanceScreen>());
    Press("_btBack");
    EXPECT_TRUE(IsLastChance());
    Press(Cross);
    Press("_btExit");
    _game.Run(2);
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
    LeaveFor(5min);
    EXPECT_FALSE(IsOpen());
}

TEST_F(Offers, AnOpenWindowBecomesTheLastChanceAndStillSellsButOnlyOnce) {
    SailToTrader();
    LeaveFor(1780s);
    EXPECT_TRUE(IsOpen() && !IsLastChance());
    // The reminder is still open when the offer runs out. The same window must turn into the last
    // chance instead of closing or opening twice.
    _game.StayAway(10min);
    _game.Run(3);
    ASSERT_TRUE(IsLastChance());
    // Both clicks are raised with no game time between them, so the second comes before the window
    // can close. The price must still be taken once.
    for (int taps = 0; taps < 2; ++taps) _game.Find<PurchaseButtonWidget>("OfferBonusWindowView")->Click.Raise();
    _game.Run(4);
    EXPECT_EQ(Model().Get(Pearls), 100 - Cost());
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
}

TEST_F(Offers, ItsTimeRunsOnAndItsLastChanceComesOnceHoweverTheGameEnds) {
    const auto dieAndReturn = [this](std::chrono::seconds time) {
        // Die leaves no chance to save on the way out, so what happened just before it would be
        // lost without this wait.
        _game.Run(8); // the game saves every few seconds
        _game.Die();
        _game.Pass(time);
        _game.Start();
        _game.Run(2);
    };
    SailToTrader();
    dieAndReturn(20min);
    EXPECT_TRUE(IsOpen() && !IsLastChance());
    // Ten of the thirty minutes are left after the absence, less some seconds of play, hence 9m.
    EXPECT_THAT(_game.Text("OfferBonusWindowView/../_txtTimer"), testing::StartsWith("9m"));
    Press(Cross);

    LeaveFor(9h);
    EXPECT_TRUE(IsLastChance());
    // The game dies with the last chance still open and unanswered. Being shown is enough to use
    // it up, so the next start goes straight to the main screen.
    dieAndReturn(1min);
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
    EXPECT_THAT(Panel(), ElementsAre("offer_double"));
    EXPECT_EQ(Model().Get(Pearls), 100);
}

TEST_F(Offers, HiddenOnesWaitAndHoldNothingBack) {
    SailToTrader();
    // Hiding empties the panel and keeps the windows away, but the clock of the offer runs on. The
    // reward notice queued below must still get through, which shows that a waiting offer does not
    // block the queue.
    SetOffersVisible(false);
    EXPECT_THAT(Panel(), IsEmpty());
    _game.Get<NoticeController>().Enqueue(std::make_shared<RewardNotice>(GameResourceReward::Hard(1), ""));
    _game.Pass(2h);
    _game.Run(5);
    EXPECT_FALSE(_rewards.Shown.empty());
    EXPECT_FALSE(IsOpen());

    SetOffersVisible(true);
    _game.Mission().Add<CActiveTutorialStep>();
    _game.Get<NoticeController>().IgnoreTutorialStep = true; // a lesson lets notices go first, but no offers
    _game.Run(1);
    EXPECT_FALSE(IsOpen());
    _game.Mission().Remove<CActiveTutorialStep>();
    _game.Run(1);
    // The offer ended while it was hidden, so what follows the lesson is its last chance and no
    // plain reminder.
    EXPECT_TRUE(IsLastChance());
    EXPECT_THAT(Panel(), ElementsAre("offer_double"));
}

TEST_F(Offers, AReminderComesOnReturningAndAfterTheLastBuilding) {
    SailToTrader();
    _game.StayAway(10min);
    _game.Run(0.5);
    EXPECT_FALSE(IsOpen()); // not behind the loading screen
    Press(Cross);
    // One "show" event and nothing more: closing the window reports nothing.
    EXPECT_THAT(
        TakeEvents(), ElementsAre("[status=show][offer_id=trader_pack][sku=offer_trader][sku_group=Shop item - Pack]"
                                  "[placement=Notification in face][level=3][level_name=Stormglass Bay]"));

    // With every building opened the reminder comes by itself, more than 28 and at most about 31
    // seconds later.
    for (Entity& building : _game.Mission().AllOf<CBuilding>()) building.SetFlag<COpened>(true);
    _game.Run(28);
    EXPECT_FALSE(IsOpen());
    _game.Run(3);
    EXPECT_TRUE(IsOpen() && !IsLastChance());
    Press(Cross);

    LeaveFor(5min);
    Press(Cross);
    // Longer than the wait above, so a second reminder for the same buildings would have come by
    // now.
    _game.Run(35);
    EXPECT_FALSE(IsOpen()); // the last building is no news any more
}

TEST_F(Offers, OnlyThoseOfThisPlaceAndPaymentGroupHaveALastChance) {
    SailToTrader();
    BankItemDefinition& item = EditItem(_game, "offer_trader");
    const auto filters = item.ViewFilters;
    // Tries one filter at a time: puts the original filters back, sets the new one before them and
    // asks a fresh controller, whose list holds nothing from an earlier try.
    const auto takesPartWith = [&](const ViewFilterPtr& filter) { // the first of a class counts
        item.ViewFilters = filters;
        item.ViewFilters.insert(item.ViewFilters.begin(), filter);
        const auto timer = _game.Services().Make<LastChanceTimerController>();
        timer->Initialize();
        return !timer->AllLastChanceDef().empty();
    };
    const auto inEvents = std::make_shared<LocationTypeViewFilter>();
    inEvents->LocationType = LocationType::Event;
    const auto later = std::make_shared<OnLevelViewFilter>();
    later->MissionNumber = 2;
    const auto forPayers = std::make_shared<UserPaymentGroupViewFilter>();
    forPayers->PaymentGroup = PaymentGroup::High;
    EXPECT_FALSE(takesPartWith(inEvents));
    EXPECT_FALSE(takesPartWith(later));
    // The filters of place rule the offer out from the start. The payment group does not, though
    // this player is not in the high one: it only decides later whether the window may come.
    EXPECT_TRUE(takesPartWith(forPayers));

    _game.Pass(2h);
    _game.Run(3);
    EXPECT_FALSE(IsOpen());
    // The item still holds this very filter from the last try, so the change takes effect at once.
    // The last chance that was held back for the whole time then appears within a second.
    forPayers->PaymentGroup = PaymentGroup::Low;
    _game.Run(1);
    EXPECT_TRUE(IsLastChance());
}

TEST_F(Offers, ThePanelSortsItsButtonsAndBuysWhatHasNoWindow) {
    SailToTrader();
    const auto button = std::make_shared<GenericOfferDefinition>();
    button->Prefab = "OFFER - button";
    // Lower than the order of the others, so "302" comes first.
    button->Order = -1;
    BankItemDefinition& daily = EditItem(_game, "302");
    daily.Offer = button;
    daily.ViewFilters.push_back(std::make_shared<ShowInOfferPanelViewFilter>());
    _game.Get<GameTagsModel>().Set(GameTag("Any", true), true);
    EXPECT_THAT(Panel(), ElementsAre("302", "offer_trader", "offer_double"));
    EXPECT_FALSE(_game.IsShown("302/_timerPanel"));

    Press("302/_button");
    // The item is free and gives three pearls, 100 + 3 = 103, directly on the press since it has
    // no window. Its clock then starts just under twelve hours, and a second press before the end
    // gives nothing.
    EXPECT_EQ(Model().Get(Pearls), 103);
    EXPECT_THAT(_game.Text("302/_timerPanel"), testing::StartsWith("11h"));
    Press("302/_button"); // too early
    EXPECT_EQ(Model().Get(Pearls), 103);
}

TEST_F(Offers, TheWindowOfAChestSellsItOrSaysWhatIsLacking) {
    _game.Start();
    EditItem(_game, "102").Price = GameResourcePrice::Hard(30);
    const auto tryToBuy = [this] {
        // The task is kept and not awaited yet, because the button can only be pressed while the
        // window is open. RunUntil then fetches the answer the window gave.
        const auto shown = Bank().ShowDescriptionWindowAsync(Item("102"), "Test");
        Press("BankItemChestDescriptionView/../_btBuy");
        _game.Run(2);
        return _game.RunUntil(shown);
    };
    Model().Set(Pearls, 30);
    // The price is 30, so the first try spends all there is and the second finds 0 pearls and
    // reports NotEnough.
    EXPECT_EQ(tryToBuy(), WindowResultType::None);
    EXPECT_EQ(Model().Get(Pearls), 0);
    EXPECT_EQ(tryToBuy(), WindowResultType::NotEnough);
    EXPECT_EQ(Model().Get(Pearls), 0);

    // An item without a chest is refused with an error, and the player ends on the main screen
    // instead of in an empty window.
    _game.RunUntil(Screens().ShowAndWaitAsync<BankItemChestDescriptionScreen>({{.Definition = Item("201")}}));
    EXPECT_THAT(
        _game.TakeErrors(), ElementsAre(HasSubstr("This is not chest definition you want to show: bankItem=[#201")));
    EXPECT_TRUE(Screens().IsOnTop<IMainScreen>());
}

TEST_F(Offers, TheContentCheckFindsWhatWouldNotWork) {
    _game.Start();
    // Three items are spoilt to give four faults: an offer without a prefab, a chest window on an
    // item that has no chest, and a manager offer that lacks a filter and has a multiplier of 1.
    // ElementsAre also fixes their order, in which "offer_double" comes last although it is edited
    // first.
    EditItem(_game, "offer_double").Offer = std::make_shared<GenericOfferDefinition>();
    EditItem(_game, "201").Window = Item("102")->Window;
    // MakeManagerOffer puts ManagerCardTypeViewFilter last, so that is the one removed here.
    MakeManagerOffer(_game, "202", 1).ViewFilters.pop_back();
    std::vector<std::string> faults;
    CheckOffers(Configs(), faults);
    EXPECT_THAT(faults, ElementsAre(HasSubstr("needs a chest"), HasSubstr("ManagerCardTypeViewFilter"),
                            HasSubstr("fakeMult"), HasSubstr("offer.prefab")));
}

} // namespace
