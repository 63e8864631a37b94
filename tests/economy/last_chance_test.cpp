#include "base/files/files.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/catalogue/last_chance/last_chance_model.h"
#include "economy/catalogue_test.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"

#include <nlohmann/json.hpp>

using namespace Client;
using namespace std::chrono_literals;

namespace {

class LastChance : public CatalogueTest {
protected:
    // There is a second location, "Regatta", with the mission "11".
    LastChance() {
        AddRow("LocationDefinition", {{"id", "Regatta"}, {"locationType", "Event"}});
        AddRow("MissionDefinition", {{"id", "11"}, {"locationId", "Regatta"}});
        _game.Start();
    }
    void AddRow(const std::string& table, const nlohmann::ordered_json& changes) {
        const std::string file = "definitions/" + table + ".json";
        auto json = nlohmann::ordered_json::parse(Files::ReadText(ContentFolder() / file).value());
        json["items"].push_back(json["items"][0]);
        json["items"].back().update(changes);
        _game.AddContent(file, json.dump());
    }

    GameContext& Context() { return _game.Get<GameContext>(); }
    void GoTo(const char* mission, EventState event = EventState::PlayInEvent) {
        Context().AllOf<CEvent>().First()->Set<CEventState>(event);
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(mission)));
    }
    void MarkShown(const char* itemId) {
        auto flags = Context().GetValue<CLastChanceAll>();
        flags.Set(DbEntityId(itemId), true);
        Context().Set<CLastChanceAll>(flags);
    }
    std::string Flags() {
        std::string text;
        for (const auto& [id, wasShown] : Context().GetValue<CLastChanceAll>())
            text += id.Id() + (wasShown ? "+" : "-");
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
    EXPECT_EQ(Flags(), "201+");
}

TEST_F(LastChance, UnknownAndRepeatedItemsAreBorne) {
    const auto saved = std::make_shared<LastChanceStorage>();
    saved->SegmentId = DbEntityId("Campaign");
    saved->LastChanceWasShowed = {{DbEntityId("102"), true}, {DbEntityId("gone"), true}, {DbEntityId("102"), false}};
    EXPECT_TRUE(_game.Services().Make<LastChanceModel>()->Load(saved));
    _game.Restart();
    EXPECT_EQ(Flags(), "102-gone+");
}

TEST_F(LastChance, TheItemsOfAnEventAreAsNewWhenItIsOver) {
    Edit<BankItemDefinition>("302").ViewFilters.push_back(std::make_shared<ResetAfterEventViewFilter>());
    GoTo("11");
    Bank().GetVisibleItems(true);
    for (const char* id : {"301", "302"}) {
        Bank().ProcessRewardAsync(Item(id), false, true).Result();
        MarkShown(id);
    }

    const auto firstView = Model().GetFirstViewTime(DbEntityId("302"));
    _game.Pass(1min);
    GoTo("1", EventState::RewardNotReceived);
    EXPECT_FALSE(Bank().CanPurchase(Item("301")));
    EXPECT_TRUE(Bank().CanPurchase(Item("302")));
    EXPECT_NE(Model().GetFirstViewTime(DbEntityId("302")), firstView); // forgotten, or seen anew by the shop's badge
    EXPECT_EQ(Flags(), "");
    GoTo("11");
    EXPECT_EQ(Flags(), "");

    for (const char* id : {"301", "302"}) MarkShown(id);
    Model().RemoveLocation(DbEntityId("Regatta"));
    EXPECT_EQ(Flags(), "301+");
}

TEST_F(LastChance, OffersComeBeforeTheNoticesOfANewSessionAndNeverAmongThem) {
    _game.Run(1);
    EXPECT_TRUE(Context().Has<CCanNotify>());
    Context().SetFlag<CNotifyInFaceCanShow>(false);
    Context().Set<CLastChanceToShow>({Item("102")});
    _game.Get<NoticeController>().Enqueue(std::make_shared<RewardNotice>(GameResourceReward::Hard(1), ""));
    _game.Minimise();
    _game.Pass(1h);
    _game.ComeBack();
    _game.Run(5);
    EXPECT_TRUE(Context().Has<CNotifyInFaceCanShow>());
    EXPECT_TRUE(Context().Has<CCanNotify>());
    EXPECT_TRUE(_rewards.Shown.empty());

    Context().Set<CLastChanceToShow>({});
    _game.RunUntil([&] { return !_rewards.Shown.empty(); });
    EXPECT_FALSE(Context().Has<CCanNotify>());
    _game.RunUntil([&] { return Context().Has<CCanNotify>(); }, 2);
}

} // namespace
