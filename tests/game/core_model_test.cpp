/*
 * Checks the model of where the player stands: the records that pair a location with a mission,
 * and the components filled from them. The tests change the mission, restart the game or start it
 * from a prepared save, then compare the records, the current definitions and the amounts of
 * resources. The last test checks update conditions and an action that work on the saved profile.
 */
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/mission_ecs_model.h"
#include "game/world/game_tags.h"
#include "game/world/progress_updates.h"
#include "game/world/session_components.h"
#include "game/world_test.h"
#include "harness/shipped.h"

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class CoreModelTest : public WorldTest {
protected:
    CoreModelTest() { Game.Start(); }

    std::vector<std::string> Records() {
        return SelectToArray(Core().Locations(),
            [](const LocationStorage& record) { return record.Id.Id() + ":" + record.MissionId.Id(); });
    }
    // Records go in as given, so a save can hold unknown ids or the same location twice.
    static CoreStorage Saved(std::initializer_list<std::pair<const char*, const char*>> records) {
        CoreStorage storage;
        for (const auto& [location, mission] : records) storage.Locations.push_back({Id(location), Id(mission)});
        return storage;
    }
    const MissionDefinition& Island(const char* id) { return *Configs().Get<MissionDefinition>(Id(id)); }
};

} // namespace

TEST_F(CoreModelTest, ANewPlayerStandsAtTheStartOfEveryLocation) {
    EXPECT_THAT(Records(), ElementsAre("Campaign:1", "Regatta:r1"));
    EXPECT_EQ(Core().CurrentLocationDef()->Id, "Campaign");
    EXPECT_EQ(Core().CurrentSkinDef()->Id, "Campaign");
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "1");
    EXPECT_EQ(Core().GetCurrentEventMissionDefinition(), nullptr);

    EXPECT_EQ(System().GetValue<CCurrentLocationId>(), "Campaign");
    EXPECT_EQ(System().GetValue<CCurrentLocationType>(), LocationType::Campaign);
    EXPECT_EQ(System().GetValue<CCurrentMission>(), "1");
    EXPECT_EQ(System().GetValue<CCurrentMissionNumber>(), 1);
    EXPECT_EQ(System().GetValue<CCampaignMissionCount>(), Shipped::LastIsland);
}

TEST_F(CoreModelTest, TheNextIslandChangesNothingElseAndComesBackAfterARestart) {
    // Taken away to show that a step within the Campaign does not put it back. A return from an
    // event does, as the next test shows.
    System().Remove<CNeedShowOfferInStart>();
    Game.Get<FinanceModel>().Set(GameResourceId::UpgradeCurrency, 12); // not saved yet
    Core().ChangeMission(Id("2"));
    EXPECT_EQ(Game.Get<FinanceModel>().Get(GameResourceId::UpgradeCurrency), 12);
    EXPECT_FALSE(System().Has<CNeedShowOfferInStart>());
    EXPECT_EQ(System().GetValue<CCurrentMissionNumber>(), 2);
    // The start level belongs to the session: it stays 1 until the restart below makes it 2.
    EXPECT_EQ(System().GetValue<CSessionStartLevel>(), 1);
    EXPECT_TRUE(Core().IsCompleted(Island("1")));
    EXPECT_FALSE(Core().IsCompleted(Island("2")));
    EXPECT_TRUE(Core().IsCompleted(Island("r2")));

    Game.Restart();
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "2");
    EXPECT_EQ(System().GetValue<CSessionStartLevel>(), 2);
}

TEST_F(CoreModelTest, AnEventHasItsOwnSkinNumbersAndAmounts) {
    FinanceModel& finance = Game.Get<FinanceModel>();
    finance.Set(GameResourceId::UpgradeCurrency, 12);
    Core().ChangeMission(Id("3"));
    Profile().Save(true);
    System().Remove<CNeedShowOfferInStart>();
    System().Add<CCanNotShowOfferInStart>();

    Core().ChangeMission(Id("r2"));
    EXPECT_EQ(Core().CurrentSkinDef()->Id, "Frost");
    EXPECT_EQ(Core().CampaignCurrentMissionId(), "3");
    EXPECT_EQ(System().GetValue<CCurrentLocationType>(), LocationType::Event);
    EXPECT_EQ(System().GetValue<CEventItemsVariationId>(), "Icy");
    EXPECT_EQ(System().GetValue<CCurrentMissionNumber>(), 2);
    // Neither flag outlives the step into an event; coming back to the Campaign sets the first one
    // anew.
    EXPECT_FALSE(System().Has<CNeedShowOfferInStart>() || System().Has<CCanNotShowOfferInStart>());
    // The event has amounts of its own and starts at 0; the 12 of the Campaign are there again on
    // the return.
    EXPECT_EQ(finance.Get(GameResourceId::UpgradeCurrency), 0);

    Core().ChangeMission(Core().CampaignCurrentMissionId());
    EXPECT_EQ(Core().CurrentSkinDef()->Id, "Campaign");
    EXPECT_EQ(System().GetValue<CCurrentMissionNumber>(), 3);
    EXPECT_TRUE(System().Has<CNeedShowOfferInStart>());
    EXPECT_EQ(finance.Get(GameResourceId::UpgradeCurrency), 12);
    EXPECT_THAT(Records(), ElementsAre("Campaign:3", "Regatta:r2"));

    // A removed location is not gone but begins anew, from r2 back to r1. An empty id removes
    // nothing.
    Core().RemoveLocation(Core().Locations()[1].Id);
    Core().RemoveLocation({});
    EXPECT_THAT(Records(), ElementsAre("Campaign:3", "Regatta:r1"));
}

TEST_F(CoreModelTest, AChangeThatFailsLeavesThePlayerWhereTheyWere) {
    EXPECT_ANY_THROW(Core().ChangeMission(Id("9")));
    // Without the skin component a change to a known island fails too. The model may take on the
    // new mission only when nothing can fail any more, or the records would already say 2.
    Mission().Remove<CEventSkin>();
    EXPECT_THROW(Core().ChangeMission(Id("2")), InvalidOperationError);
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "1");
    EXPECT_THAT(Records(), ElementsAre("Campaign:1", "Regatta:r1"));
}

TEST_F(CoreModelTest, WhatThisBuildDoesNotKnowIsPassedOverAndStaysInTheSave) {
    const LogLines warnings(LogLevel::Warning);
    // The game needs an island it knows, so it plays 1, but the record keeps its 7, and that of
    // the Atoll stays as well.
    RestartWith(Saved({{"Atoll", "a4"}, {"Campaign", "7"}}));
    EXPECT_THAT(warnings.Lines, testing::IsSupersetOf({HasSubstr("'Atoll'"), HasSubstr("'7'")}));
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "1");
    EXPECT_EQ(Core().CampaignCurrentMissionId(), "1");
    Game.Restart();
    EXPECT_THAT(Records(), ElementsAre("Atoll:a4", "Campaign:7", "Regatta:r1"));

    // r2 exists but belongs to the Regatta, so a record of the Campaign cannot use it.
    RestartWith(Saved({{"Campaign", "r2"}}));
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "1");

    // Of two records for one location the last counts. A change must reach that one, or the
    // restart would bring back 2 instead of 3.
    RestartWith(Saved({{"Campaign", "1"}, {"Campaign", "2"}}));
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "2");
    Core().ChangeMission(Id("3"));
    Game.Restart();
    EXPECT_EQ(Core().CurrentMissionDef()->Id, "3");
}

TEST_F(CoreModelTest, TheIslandThatStandsInForAnUnknownOneKeepsItsCoinsOverAnEvent) {
    // The record says 7 while island 1 is played; the 40 coins have to be found again there after
    // the trip to r1.
    RestartWith(Saved({{"Campaign", "7"}}));
    Game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 40);
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(Id("r1")));
    Game.RunUntil(Game.Get<MissionChangeController>().EnterCampaignAsync());
    EXPECT_EQ(Game.Get<FinanceModel>().Get(GameResourceId::SoftCurrency), 40);
}

TEST_F(CoreModelTest, UpdatesReadTheProgressFromTheSavedRecords) {
    const auto isAtLevel = [&](int level) {
        LevelUpdateConditionDef condition;
        condition.Levels = Range(level);
        return LevelUpdateCondition(Profile(), Configs()).Check(condition);
    };
    Profile().SetRaw(std::make_shared<CoreStorage>());
    EXPECT_TRUE(isAtLevel(0));
    // The Campaign's record counts wherever it stands in the list; the Regatta comes first here
    // and is passed over.
    Profile().SetRaw(std::make_shared<CoreStorage>(Saved({{"Regatta", "r1"}, {"Campaign", "2"}})));
    EXPECT_TRUE(isAtLevel(2));
    EXPECT_FALSE(isAtLevel(1));

    for (const bool isCompleted : {false, true}) {
        Game.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, isCompleted);
        // The condition reads the profile and not the running model, so the tag must be saved
        // first.
        Profile().Save(true);
        TutorialCompletedUpdateConditionDef condition;
        condition.Completed = true;
        EXPECT_EQ(TutorialCompletedUpdateCondition(Profile()).Check(condition), isCompleted);
    }

    Core().ChangeMission(Id("r1"));
    Profile().Save(true);
    Game.RunUntil(
        ResetLevelToStartUpdateAction(Profile(), Configs()).ExecuteAsync(ResetLevelToStartUpdateActionDef(), {}));
    // The Campaign's island is dropped and the event's is kept, though the player is in the event.
    EXPECT_FALSE(Profile().GetRaw<MissionStorage>(Id("1")));
    EXPECT_TRUE(Profile().GetRaw<MissionStorage>(Id("r1")));
}
