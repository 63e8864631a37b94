/*
 * Checks the filters that decide whether a bank item is shown, whether it can be bought and how
 * long it has to run or to wait. Each test gives the one item 302 its filters with Use, then buys,
 * lists the bank or moves the clock, and compares the short text from State. Purchases and first
 * views are kept apart from the filters and outlast a call of Use, so one history can be judged by
 * several filters in turn.
 */
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue_test.h"
#include "framework/state/game_tags_model.h"

#include <regex>

using namespace Client;
using namespace std::chrono_literals;
using testing::Contains;
using testing::Not;

namespace {

class ViewFilters : public CatalogueTest {
protected:
    ViewFilters() {
        _game.Start();
        _item = &Edit<BankItemDefinition>("302");
    }

    // Gives the item these filters. {OnLevel, …} is short for {"$type": "….OnLevelViewFilter", …}.
    void Use(const std::string& filters) {
        // The types have to be described first, because the reader picks the class of a filter by
        // its "$type".
        TypeRegistry types;
        DescribeTypes(types);
        const std::string space = R"("$type": "Vantor.Client.Finance.Definitions.ViewFilters.)";
        // Only a brace directly followed by a word is replaced. The comma after the name stays and
        // parts the type from the next member. An empty text becomes "[]", which leaves the item
        // without filters.
        const std::string text = std::regex_replace(filters, std::regex(R"(\{(\w+))"), "{" + space + "$1ViewFilter\"");
        _item->ViewFilters.clear();
        JsonSerializer(types).Read("[" + text + "]", _item->ViewFilters);
    }

    // "shown", "sold", both or neither, and the whole seconds that remain.
    std::string State(bool inBankWindow = true) {
        // Rounded to the nearest second, and left out when that gives 0. An item on offer with ten
        // minutes to go reads "shown sold 600", one that is neither shown nor sold "- -".
        const long remaining = std::lround(Bank().GetRemainTimeSec(_item));
        return std::string(Bank().CanView(_item, inBankWindow) ? "shown" : "-") +
               (Bank().CanPurchase(_item) ? " sold" : " -") + (remaining ? " " + std::to_string(remaining) : "");
    }

    void Buy() { Bank().ProcessRewardAsync(_item, false, true).Result(); }
    DateTime Now() { return _game.Get<IGameClock>().GetDateTimeUTC(); }
    // Moves the clock to the given number of seconds before the next midnight, UTC. At 22:00 a
    // value of 3600 passes one hour; with less than that left in the day the clock goes back
    // instead.
    void PassUntilBeforeMidnight(double seconds) {
        _game.Pass(std::chrono::duration<double>(Now().NextMidnight().SecondsSince(Now()) - seconds));
    }

    BankItemDefinition* _item = nullptr;
};

TEST_F(ViewFilters, DecideByPlaceAndPlayer) {
    struct Case {
        const char *Filters, *AtFirst, *Later;
    };
    // Filters of place, such as OnLevel or LocationType, only hide the item and leave it open to
    // purchase ("- sold"). Those about the player, such as OneTimePurchase or OnlyWhenEnabled, bar
    // both ("- -").
    const Case cases[] = {
        {"", "shown sold", "shown sold"},
        {"{AlwaysDisplay}, {ShowInOfferPanel}, {ShowAfterAllBuilding}, {ResetAfterEvent}", "shown sold", "shown sold"},
        {R"({SpecialManagerLevelOffer, "minMission": 7, "maxMission": 9})", "shown sold", "shown sold"},
        {R"({FromLevel, "missionNumber": 1})", "shown sold", "shown sold"},
        {R"({FromLevel, "missionNumber": 2})", "- sold", "shown sold"},
        {R"({OnLevel, "missionNumber": 1})", "shown sold", "- sold"},
        {R"({OnLocation, "locationId": "Regatta"})", "- sold", "shown sold"},
        {R"({LocationType, "locationType": "Campaign"})", "shown sold", "- sold"},
        {R"({IfNotPurchased, "item": "102"})", "shown sold", "shown sold"},
        {R"({IfNotPurchased, "item": "201"})", "shown sold", "- -"},
        {"{AlwaysDisplay}, {OneTimePurchase}", "shown sold", "- -"},
        {R"({OnlyWhenEnabled, "tag": "Sale"})", "- -", "shown sold"},
        {"{UserPaymentGroup}", "shown sold", "- -"},
        {R"({UserPaymentGroup, "paymentGroup": "High"})", "- -", "shown sold"},
    };
    for (const Case& one : cases) {
        Use(one.Filters);
        EXPECT_EQ(State(), one.AtFirst) << one.Filters;
    }

    // Everything changes at once and the whole table is then judged again, so a row may differ
    // only through its own filter. 201 is reported as bought and 102 is not, which tells the two
    // IfNotPurchased rows apart.
    Buy();
    Model().ReportPurchased(DbEntityId("201"), Now().Ticks());
    _game.Get<GameTagsModel>().Set(GameTag("Sale"), true);
    auto& system = _game.Get<QEcs::SystemContext>();
    system.Set<CCurrentMissionNumber>(2);
    system.Set<CCurrentLocationId>(DbEntityId("Regatta"));
    system.Set<CCurrentLocationType>(LocationType::Event);
    system.AllOf<CUserPaymentGroup>().First()->Set<CUserPaymentGroup>(PaymentGroup::High);
    for (const Case& one : cases) {
        Use(one.Filters);
        EXPECT_EQ(State(), one.Later) << one.Filters;
    }

    // The only filter here whose answer depends on where the item is looked at.
    Use("{HideInBank}");
    EXPECT_EQ(State(true), "- sold");
    EXPECT_EQ(State(false), "shown sold");
}

TEST_F(ViewFilters, TheTimeOfAnOfferRunsFromItsFirstListing) {
    for (const char* filter : {R"({LimitedTimeOffer, "durationSec": 600})", R"({HasLastChance, "durationSec": 600})"}) {
        Use(filter);
        // Both filters use the same first view, so the one left by the first round has to be
        // forgotten.
        Model().ForgetItem(_item->Id);
        EXPECT_EQ(State(), "shown sold 600");
        // The item lacks the filter asked for and is not listed, so its time does not start.
        // Asking for its state does not start it either: an hour later there are still 600.
        EXPECT_THAT(Bank().GetVisibleItems<ShowInOfferPanelViewFilter>(false), Not(Contains(_item)));
        _game.Pass(1h);
        EXPECT_EQ(State(), "shown sold 600");

        // This listing starts the time: 599 seconds later one is left, and 1.01 after that the
        // offer is over.
        EXPECT_THAT(Bank().GetVisibleItems(true), Contains(_item));
        _game.Pass(599s);
        EXPECT_THAT(Bank().GetVisibleItems(true), Contains(_item));
        EXPECT_EQ(State(), "shown sold 1");
        _game.Pass(1.01s);
        EXPECT_EQ(State(), "- -");
        EXPECT_THAT(Bank().GetVisibleItems(true), Not(Contains(_item)));
    }

    // HasLastChance is still in use from the loop. With a first view 50 seconds ahead it closes
    // the offer, while LimitedTimeOffer counts on to 600 + 50 = 650.
    Model().SetFirstViewedToTime(_item->Id, Now().PlusSeconds(50).Ticks()); // as if the clock were set back
    EXPECT_EQ(State(), "- -");
    Use(R"({LimitedTimeOffer, "durationSec": 600})");
    EXPECT_EQ(State(), "shown sold 650");
}

TEST_F(ViewFilters, OfSeveralWaitsAfterAPurchaseTheLongestCounts) {
    Use(R"({TimeoutAfterBuy, "durationSec": 100}, {NextDayTimeout})");
    EXPECT_EQ(State(), "shown sold");
    // Sixty seconds before midnight the wait of 100 is the longer one.
    PassUntilBeforeMidnight(60);
    Buy();
    EXPECT_EQ(State(), "shown - 100");
    _game.Pass(100.01s);
    EXPECT_EQ(State(), "shown sold");

    Buy();
    // Now the 100 seconds are long over, and the wait for midnight decides.
    PassUntilBeforeMidnight(59);
    EXPECT_EQ(State(), "shown - 59");
    _game.Pass(59.01s);
    EXPECT_EQ(State(), "shown sold");
}

TEST_F(ViewFilters, NoWaitIsLongerForAPurchaseWhileTheClockRanAhead) {
    for (const char* filter : {R"({TimeoutAfterBuy, "durationSec": 600})", "{NextDayTimeout}"}) {
        Use(filter);
        _game.Pass(30 * 24h);
        Buy();
        // The purchase now lies thirty days ahead. The wait must be no longer than for one made
        // just now, which is 600 seconds with either filter: the full duration, or the time to
        // midnight.
        _game.Pass(-30 * 24h);
        PassUntilBeforeMidnight(600);
        EXPECT_EQ(State(), "shown - 600");
        _game.Pass(601s);
        EXPECT_EQ(State(), "shown sold");
    }
}

TEST_F(ViewFilters, AClockThatOnceRanBehindGivesNothingTwice) {
    for (const char* filter :
        {R"({TimeoutAfterBuy, "durationSec": 3600})", "{NextDayTimeout}", R"({OneDayPurchaseCount, "count": 1})"}) {
        Use(filter);
        // An hour before midnight each of the three filters asks for the same wait of 3600.
        PassUntilBeforeMidnight(3600);
        Buy();
        // Back before the purchase, the item stays closed. Looking at it there must not wipe the
        // purchase either, or it would be open again once the clock is right.
        _game.Pass(-20h);
        EXPECT_THAT(State(), testing::StartsWith("shown - "));
        _game.Pass(20h);
        EXPECT_EQ(State(), "shown - 3600");
        _game.Pass(3601s);
        EXPECT_EQ(State(), "shown sold");
    }
}

TEST_F(ViewFilters, ADayHasSoManyPurchases) {
    Use(R"({OneDayPurchaseCount, "count": 3})");
    // The second day shows that the count starts afresh after midnight. A wait is given only when
    // the third purchase has used up the day.
    for (int day = 0; day < 2; ++day) {
        PassUntilBeforeMidnight(3600);
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(State(), "shown sold");
            Buy();
        }
        EXPECT_EQ(State(), "shown - 3600");
        _game.Pass(3601s);
    }
}

} // namespace
