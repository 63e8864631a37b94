/*
 * Tests the model that holds balances, purchase counts and view times, without any mission or
 * processors. Changes are made directly on the model. They are then followed through its events,
 * through a save written as JSON and read back, and through moves between locations. Location
 * resources belong to the place where they were earned, while global ones go along everywhere. A
 * move has to be preceded by a save if the amounts of the place left behind are to be kept.
 */
#include "economy/finance_test.h"
#include "harness/checks/error_of.h"

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class FinanceModelTest : public FinanceTest {
protected:
    std::string Saved() { return JsonSerializer(_types).Write(*Model().Save()); }
    // Reads into a fresh record, so the model shares nothing with the one it saved before.
    void Load(std::string_view text) {
        const auto record = std::make_shared<PlayerFinanceStorage>();
        JsonSerializer(_types).Read(text, *record);
        Model().Load(record);
    }
    void SaveAndGoTo(const std::string& location) {
        // Saving first puts the present amounts into the record before the resources are set up
        // for the next location.
        Model().Save();
        GoTo(location);
    }
};

TEST_F(FinanceModelTest, TellsOfChangesFirstByResourceThenAll) {
    std::vector<std::string> heard;
    const Subscription any = Model().AddResourceChanged([&](const RewardViewOptions*) { heard.emplace_back("any"); });
    const Subscription coins =
        Model().AddResourceChanged(Coins, [&](const GameResourceId&, const BigInt& delta, const BigInt& amount) {
            heard.push_back(Text::Format("{0} to {1}", delta, amount));
        });
    // Both handlers are called once on subscribing, with a change of 0. The exchange empties the
    // list for the next step.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("any", "0 to 0"));

    Model().Set(Coins, 5);
    Model().Set(Coins, 5);
    Model().Change(Coins, 1, nullptr, true);
    Model().Change(Coins, -10);
    Model().Change(Pearls, 1);
    // Setting 5 again is silent, and so is the change by 1 with its last argument true, though it
    // counts: 5 + 1 - 10 = -4. A balance may thus go below zero. The last "any" is for the pearls,
    // which have no handler of their own.
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre("5 to 5", "any", "-10 to -4", "any", "any"));

    Model().SetupResources();
    Model().Set(Coins, 7);
    // Setting the resources up again ends the subscription to a single resource, while the general
    // one lasts.
    EXPECT_THAT(heard, ElementsAre("any"));

    EXPECT_EQ(ErrorOf([&] { Model().Set(GameResourceId("Gold"), 1); }), "Unknown resource 'Gold' storage type");
    // Reading an unknown resource gives 0, whereas writing one throws.
    EXPECT_EQ(Model().Get(GameResourceId("Gold")), 0);
}

TEST_F(FinanceModelTest, KeepsAmountsForEachLocation) {
    Model().Set(Coins, 100);
    Model().Set(Pearls, 200);
    Model().Set(Cogs, 0);
    // Cogs at zero are left out. Pearls are global; coins are filed under the location.
    EXPECT_EQ(Saved(),
        R"({"globalResources":[{"key":"HardCurrency","value":"yAA="}],)"
        R"("locationResources":[{"locationId":"Campaign","resources":[{"key":"SoftCurrency","value":"ZA=="}]}],)"
        R"("purchaseTime":[],"displayTime":[],"purchaseCount":[]})");

    GoTo("Regatta");
    EXPECT_EQ(Model().Get(Coins), 0);
    EXPECT_EQ(Model().Get(Pearls), 200);
    Model().Set(Coins, 3);
    Model().SetLocationResourceById(DbEntityId("Campaign"), Coins, 40);
    // Writing to another location by its id leaves the present balance alone; the 40 shows up on
    // the return to Campaign.
    EXPECT_EQ(Model().Get(Coins), 3);

    Load(Saved());
    EXPECT_EQ(Model().Get(Coins), 3);
    GoTo("Campaign");
    EXPECT_EQ(Model().Get(Coins), 40);

    Model().Load(nullptr); // a new profile has nothing anywhere
    EXPECT_THAT(Saved(), Not(HasSubstr("Currency")));
}

TEST_F(FinanceModelTest, ARemovedLocationStaysEmpty) {
    const DbEntityId offer("offer");
    Model().Set(Coins, 100);
    SaveAndGoTo("Regatta");
    for (const GameResourceId& id : {Coins, Cogs, Stars, Pearls}) Model().Set(id, 9);
    Model().ReportPurchased(offer, Clock::Utc().Ticks());
    const auto held = Model().Save();

    const Subscription shop = Model().RemovingLocation.Subscribe([&] { Model().ForgetItem(offer); });
    Model().RemoveLocation(DbEntityId("Regatta"));
    // The record returned by Save is the one the model goes on using, so forgetting the item
    // during the removal empties it here too.
    EXPECT_THAT(held->PurchaseTime, IsEmpty());
    SaveAndGoTo("Regatta");
    // The location was removed while the player was in it. Had the balances in memory survived,
    // the save before this move would have written them back.
    for (const GameResourceId& id : {Coins, Cogs, Stars}) EXPECT_EQ(Model().Get(id), 0) << id.Id();
    EXPECT_EQ(Model().Get(Pearls), 9);

    Model().Set(Coins, 9);
    SaveAndGoTo("Campaign");
    // This time the removal is done from elsewhere, and must spare the coins of the present
    // location.
    Model().RemoveLocation(DbEntityId("Regatta"));
    EXPECT_EQ(Model().Get(Coins), 100);
    SaveAndGoTo("Regatta");
    EXPECT_EQ(Model().Get(Coins), 0);
}

TEST_F(FinanceModelTest, LoadsASaveWithUnknownAndDoubleEntries) {
    // Holds unknown resources, keys that occur twice and an entry without a key. None of them may
    // stop the load.
    Load(R"({"globalResources": [{"key": "Gold", "value": "AQ=="}, {"key": "HardCurrency", "value": "Ag=="},
            {"key": "HardCurrency", "value": "Aw=="}, {"value": "BA=="}],
        "locationResources": [{"locationId": "Campaign", "resources": [{"key": "Shells", "value": "BQ=="}]}],
        "displayTime": [{"key": "101", "value": 5}, {"key": "101", "value": 6}],
        "purchaseCount": [{"key": "101", "value": 2}]})");
    // Of two entries with the same key the later one wins, as with the view times 5 and 6.
    EXPECT_EQ(Model().Get(Pearls), 3);
    EXPECT_EQ(Model().GetFirstViewTime(DbEntityId("101")), 6);

    const std::string saved = Saved();
    // Resources this build does not know stay in the save instead of being dropped.
    EXPECT_THAT(saved, HasSubstr(R"({"key":"Gold","value":"AQ=="})"));
    EXPECT_THAT(saved, HasSubstr(R"({"key":"Shells","value":"BQ=="})"));
    // A second save yields the same text, so kept entries do not pile up.
    EXPECT_EQ(Saved(), saved);
}

TEST_F(FinanceModelTest, CountsPurchasesByTheDay) {
    const DbEntityId item("302");
    const std::int64_t noon = Clock::Utc().Ticks();
    Model().ReportFirstViewed(item, 10);
    Model().ReportFirstViewed(item, 20);
    Model().ReportPurchased(item, noon);
    Model().ReportPurchased(item, noon);
    // The test clock starts at noon, so the next day is twelve hours away.
    EXPECT_EQ(ToText(DateTime(Model().GetNextDayTicks())), "2030-05-02 00:00:00");

    // Stops one second before midnight: both purchases still count, also after a reload. The later
    // view at 20 has not replaced the first at 10.
    _game.Frames().Run(1, 12 * 3600 - 1);
    Load(Saved());
    EXPECT_EQ(Model().GetPurchaseCount(item), 2);
    EXPECT_EQ(Model().GetLastPurchaseTime(item), noon);
    EXPECT_EQ(Model().GetFirstViewTime(item), 10);

    // Two more seconds lead one second past midnight, and the count begins again with the next
    // purchase.
    _game.Frames().Run(1, 2);
    Model().ReportPurchased(item, Clock::Utc().Ticks());
    EXPECT_EQ(Model().GetPurchaseCount(item), 1);
}

TEST_F(FinanceModelTest, OnlyResourcesOfALocationTakeItsLook) {
    auto& looks = _game.Get<GameResourceService>();
    looks.SetLocationViewId(DbEntityId("Winter"));
    EXPECT_EQ(looks.FormatLabel(Coins, 15000.0), "<sprite name=frozen_soft>15.0 a");
    // Pearls also have a Winter look in the table, but being global they keep the plain one.
    EXPECT_EQ(looks.FormatLabel(Pearls, BigInt(0)), "<sprite name=pearl>0");
    EXPECT_EQ(looks.FormatLabel(Coins, 12.0, LabelOptions::NonRich), "12");

    EXPECT_EQ(looks.GetSymbol(GameResourceId("Gold")), "");
    EXPECT_THAT(_game.TakeErrors(),
        ElementsAre("GameResource with ID Gold not found in current location resources. Return empty symbol"));
}

} // namespace
