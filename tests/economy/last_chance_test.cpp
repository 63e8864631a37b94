/*
 * Drives a whole game to check which bank items are marked as having had their last chance shown,
 * and when those marks are dropped. The marks sit in one component of the mission, and a change of
 * location swaps them for those of the place entered. The fixture adds a second location and gives
 * four items their filters before the game starts. The tests then mark items, move between
 * missions and read the marks back as text.
 */
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/catalogue/last_chance/last_chance_model.h"
#include "economy/catalogue_test.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "harness/shortcuts/edited_table.h"

#include <nlohmann/json.hpp>

using namespace Client;
using namespace std::chrono_literals;

namespace {

class LastChance : public CatalogueTest {
protected:
    // There is a second location, "Regatta", with the mission "11".
    LastChance() {
        AddRow(_game, "LocationDefinition", {{"id", "Regatta"}, {"locationType", "Event"}});
        AddRow(_game, "MissionDefinition", {{"id", "11"}, {"locationId", "Regatta"}});
        GiveLastChances({{"102", "Campaign"}, {"201", "Event"}, {"301", "Event"}, {"302", "Event"}});
        _game.Start();
    }
    // A mission keeps the flags of those items only that have a last chance in its type of location.
    void GiveLastChances(const std::map<std::string, std::string>& locationTypes) {
        // Items that are not in the map stay as they are. For the others the three filters are
        // appended to those the item has: 201, for one, is tied to "Event", counts from mission 1
        // and has a last chance of 86400 seconds, a whole day.
        EditTable(_game, "BankItemDefinition", [&](nlohmann::ordered_json& rows) {
            for (auto& item : rows) {
                const auto type = locationTypes.find(item["id"]);
                if (type == locationTypes.end()) continue;
                const auto add = [&](const std::string& filter, const char* member, const auto& value) {
                    item["viewFilters"].push_back(
                        {{"$type", "Vantor.Client.Finance.Definitions.ViewFilters." + filter}, {member, value}});
                };
                add("LocationTypeViewFilter", "locationType", type->second);
                add("FromLevelViewFilter", "missionNumber", 1);
                add("HasLastChanceViewFilter", "durationSec", 86400);
            }
        });
    }

    // The event's state is set before the change of mission, because the change runs to its end
    // inside this call and would otherwise see the old state.
    void GoTo(const char* mission, EventState event = EventState::PlayInEvent) {
        _game.Mission().AllOf<CEvent>().First()->Set<CEventState>(event);
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(mission)));
    }
    void MarkShown(const char* itemId) {
        // The flags are a copy here, so the change reaches the mission only by setting the
        // component again.
        auto flags = _game.Mission().GetValue<CLastChanceAll>();
        flags.Set(DbEntityId(itemId), true);
        _game.Mission().Set<CLastChanceAll>(flags);
    }
    // Joins the ids whose flag is true, each followed by a plus. A flag that is false leaves no
    // trace, so an empty text can mean no flags or only false ones.
    std::string Flags() {
        std::string text;
        for (const auto& [id, wasShown] : _game.Mission().GetValue<CLastChanceAll>())
            if (wasShown) text += id.Id() + "+";
        return text;
    }
};

TEST_F(LastChance, EachLocationHasItsOwnFlags) {
    MarkShown("102");
    GoTo("11");
    EXPECT_EQ(Flags(), "");
    MarkShown("201");
    _game.Restart(); // which is in the campaign
    EXPECT_EQ(Flags(), "102+");
    GoTo("2");
    EXPECT_EQ(Flags(), "102+");
    GoTo("11");
    // The mark of 201 outlived the restart and a stay in the campaign.
    EXPECT_EQ(Flags(), "201+");
}

TEST_F(LastChance, UnknownAndRepeatedItemsAreBorne) {
    const auto saved = std::make_shared<LastChanceStorage>();
    saved->SegmentId = DbEntityId("Campaign");
    // The same id twice: the later value wins, so 102 ends up false. The unknown id is taken in by
    // the load and is dropped only by the restart.
    saved->LastChanceWasShowed = {{DbEntityId("102"), true}, {DbEntityId("gone"), true}, {DbEntityId("102"), false}};
    EXPECT_TRUE(_game.Services().Make<LastChanceModel>()->Load(saved));
    EXPECT_EQ(Flags(), "gone+");
    _game.Restart();
    EXPECT_EQ(Flags(), "");
}

TEST_F(LastChance, TheItemsOfAnEventAreAsNewWhenItIsOver) {
    // Only 302 gets this filter; 301 goes through the same steps without it, for comparison.
    Edit<BankItemDefinition>("302").ViewFilters.push_back(std::make_shared<ResetAfterEventViewFilter>());
    GoTo("11");
    Bank().GetVisibleItems(true);
    for (const char* id : {"301", "302"}) {
        Bank().ProcessRewardAsync(Item(id), false, true).Result();
        MarkShown(id);
    }

    const auto firstView = Model().GetFirstViewTime(DbEntityId("302"));
    // Without this minute a first view made anew could carry the same time as the old one.
    _game.Pass(1min);
    GoTo("1", EventState::RewardNotReceived);
    EXPECT_FALSE(Bank().CanPurchase(Item("301")));
    EXPECT_TRUE(Bank().CanPurchase(Item("302")));
    EXPECT_NE(Model().GetFirstViewTime(DbEntityId("302")), firstView); // forgotten, or seen anew by the shop's badge
    EXPECT_EQ(Flags(), "");
    GoTo("11");
    // Both marks are gone on the return, although only 302 has the filter that resets it.
    EXPECT_EQ(Flags(), "");

    for (const char* id : {"301", "302"}) MarkShown(id);
    // Removing the location while it is being played works on the marks of the running mission,
    // and there it clears 302 alone.
    Model().RemoveLocation(DbEntityId("Regatta"));
    EXPECT_EQ(Flags(), "301+");
}

TEST_F(LastChance, OffersComeBeforeTheNoticesOfANewSessionAndNeverAmongThem) {
    GoTo("3");
    _game.Run(1);
    EXPECT_TRUE(_game.Mission().Has<CCanNotify>());
    // Taken away by hand, so that finding it again further down proves that the absence of two
    // hours put it back.
    _game.Mission().SetFlag<CNotifyInFaceCanShow>(false);
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Offers, true);
    _game.AllowOffers();
    Edit<BankItemDefinition>("102").ViewFilters.clear(); // it stays out of this
    MarkShown("102");
    // Queued before the absence, so that a notice is waiting all the time the offers are open.
    _game.Get<NoticeController>().Enqueue(std::make_shared<RewardNotice>(GameResourceReward::Hard(1), ""));
    _game.StayAway(2h);
    _game.Run(5);
    EXPECT_TRUE(_game.Mission().Has<CNotifyInFaceCanShow>());
    EXPECT_TRUE(_game.Mission().Has<CCanNotify>());
    EXPECT_TRUE(_rewards.Shown.empty());

    _game.Tap("OfferBonusWindowView/../Close"); // the trader's half an hour is over
    _game.Run(1);
    _game.Tap("_btExit");
    // The reward may appear only now that both windows are closed. While it is on show CCanNotify
    // is missing, and it must be back within two seconds.
    _game.RunUntil([&] { return !_rewards.Shown.empty(); });
    EXPECT_FALSE(_game.Mission().Has<CCanNotify>());
    _game.RunUntil([&] { return _game.Mission().Has<CCanNotify>(); }, 2);
}

} // namespace
