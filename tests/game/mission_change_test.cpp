/*
 * Plays the change from one mission to another in a whole game and checks what is carried over,
 * saved, reported and paid. Requests go to MissionChangeController and MissionRewardController,
 * and the fixture runs frames until their tasks end. Its own reporter, map and chest window record
 * calls or take a fixed number of frames. Two tests stop the game after 0, 1, 2 and more frames
 * and start it again, so a save made at the wrong moment shows up.
 */
#include "analytics/triggers.h"
#include "base/files/files.h"
#include "base/tasks/waits.h"
#include "data/save/player_profile_service.h"
#include "economy/chests/chest_reward_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_processor.h"
#include "ecs/contexts/game_context.h"
#include "framework/flow/loading_screen.h"
#include "framework/sound/sound_service.h"
#include "framework/state/game_tags_model.h"
#include "game/events/event_components.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/mission_map.h"
#include "game/missions/mission_reward_controller.h"
#include "game/saving/mission_components.h"
#include "game/saving/mission_ecs_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "harness/checks/used_memory.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "harness/shortcuts/edited_table.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include <algorithm>

using namespace Client;
using testing::ContainsRegex;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

const GameResourceId &Coins = GameResourceId::SoftCurrency, &Pearls = GameResourceId::HardCurrency,
                     &Cogs = GameResourceId::UpgradeCurrency, &Wind = GameResourceId::ActivityCurrency;

struct Reports : IMissionTrigger {
    void OnMissionStarted(int number) override { Write("start " + std::to_string(number)); }
    void OnMissionEnded(int number) override { Write("end " + std::to_string(number)); }
    void ClearEventData() override { Write("clear"); }
    void Write(const std::string& line) {
        if (IsBroken) throw Error("No ink for " + line);
        Lines.push_back(line);
    }
    std::vector<std::string> Lines;
    bool IsBroken = false;
};

struct SlowMap : IMissionMap {
    Task<> PrewarmAsync(CancellationToken) override { return {}; }
    // Spreads the switch over three frames, so that the game can be stopped in the midst of it.
    Task<> ShowLevelSwitchAsync() override { return Frames(3); }
};

struct ChestWindow : BaseNoticeProcessor<ChestOpenNotice> {
    Task<> NotifyAsync(const ChestOpenNotice&, CancellationToken token) override {
        // Counted before the wait: a window that was open when the program died has been shown
        // too.
        ++TimesShown;
        return Frames(5, token);
    }
    int TimesShown = 0;
};

class MissionChange : public testing::Test {
protected:
    MissionChange() {
        _game.AddBindings([this](Container& project) { project.BindInstance(_reports).As<IMissionTrigger>(); });
        _game.Replace<INoticeProcessor>(_chestWindow);
    }

    // Copies of a table's first row, each with some members changed.
    void AddRows(const std::string& table, const std::vector<nlohmann::ordered_json>& changes) {
        for (const auto& change : changes) AddRow(_game, table, change);
    }

    // A second location, "Regatta", with the missions "11" to "15".
    void AddRegatta() {
        AddRows("LocationDefinition", {{{"id", "Regatta"}, {"locationType", "Event"}}});
        for (const char* id : {"11", "12", "13", "14", "15"})
            AddRows("MissionDefinition", {{{"id", id}, {"locationId", "Regatta"}}});
    }

    MissionChangeController& Controller() { return _game.Get<MissionChangeController>(); }
    void ChangeTo(const std::string& missionId) {
        _game.RunUntil(Controller().ChangeMissionAsync(DbEntityId(missionId)));
    }
    // An error in the task comes out of RunUntil, which the test of a failed payment relies on.
    void TakeReward() { _game.RunUntil(_game.Get<MissionRewardController>().ProcessRewardAsync()); }
    bool IsLoading() { return _game.Get<ILoadingView>().IsVisible(); }
    bool IsSaving() { return _game.Mission().Has<CSerializationByTimer>(); }
    bool IsRewarded() { return _game.Mission().Has<CMissionRewardReceived>(); }
    std::string Mission() { return _game.Get<CoreModel>().CurrentMissionDef()->Id.Id(); }

    // These three are declared before _game, which uses them and so has to be destroyed first.
    Reports _reports;
    SlowMap _map;
    ChestWindow _chestWindow;
    RealGame _game;
};

TEST_F(MissionChange, TheNextIslandBeginsWithoutCoinsAndWindButWithAllElse) {
    _game.Start();
    EXPECT_EQ(_game.Text("MainView/../_txtTitle"), "Pebble Quay");
    TakeReward();
    for (const GameResourceId& id : {Coins, Pearls, Cogs, Wind}) _game.Give(id, 500);
    const BigInt pearls = _game.Amount(Pearls), cogs = _game.Amount(Cogs);
    Controller().AdvanceMission(false);
    // Loading has to begin before the next line, which would otherwise find no loading screen and
    // go on at once.
    _game.Run(0.05);
    _game.RunUntil([&] { return !IsLoading(); });
    _game.Run(1);
    _game.Picture("second-mission");

    // The first round looks at the game after the voyage, the second after a restart, and the loop
    // restarts once more at its end. That makes three reports of start 2: one voyage and two
    // restarts.
    for (int run = 0; run < 2; ++run, _game.Restart()) {
        EXPECT_EQ(Mission(), "2");
        EXPECT_EQ(_game.Text("MainView/../_txtTitle"), "Lantern Reef");
        EXPECT_EQ(_game.Amount(Coins), 0);
        EXPECT_EQ(_game.Amount(Wind), 0);
        EXPECT_EQ(_game.Amount(Pearls), pearls);
        EXPECT_EQ(_game.Amount(Cogs), cogs);
        EXPECT_FALSE(IsRewarded());
        EXPECT_TRUE(IsSaving());
        EXPECT_FALSE(_game.Get<PlayerProfileService>().GetRaw<MissionStorage>(DbEntityId("1")));
    }
    EXPECT_THAT(_reports.Lines, ElementsAre("start 1", "end 1", "start 2", "start 2", "start 2"));
}

TEST_F(MissionChange, ARequestThatLeadsNowhereLeavesTheGameRunning) {
    const std::string last = std::to_string(Shipped::LastIsland);
    _game.Start();
    ChangeTo(last);
    _game.Give(Coins, 70);
    // A change to the island the player is on must not reset it: the 70 coins stay.
    ChangeTo(last);
    TakeReward();
    TakeReward();
    // This request and the next two fail, and each is logged and not thrown.
    Controller().AdvanceMission(true);
    ChangeTo("Atlantis");
    _game.RunUntil(Controller().EnterEventAsync());
    _game.Run(0.1);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("no mission after [" + last + " Location=Campaign]"),
                                        HasSubstr("Atlantis"), HasSubstr("There is no events to start")));
    EXPECT_EQ(Mission(), last);
    EXPECT_GE(_game.Amount(Coins), 70);
    EXPECT_FALSE(IsLoading());
    EXPECT_TRUE(IsSaving());
}

TEST_F(MissionChange, RequestsAreIgnoredWhileOneRuns) {
    _game.Start();
    const Task<> change = Controller().ChangeMissionAsync(DbEntityId("2"));
    _game.RunUntil([&] {
        // This is looked at first, since a request made after the end would be a valid one and
        // start another voyage.
        if (change.HasEnded()) return true;
        if (auto* controller = _game.Services().TryGet<MissionChangeController>()) { // of either mission
            controller->AdvanceMission(false);
            controller->RestartGameAsync().Forget();
            controller->EnterCampaignAsync().Forget();
            _game.Get<MissionRewardController>().ProcessRewardAsync().Forget();
        }
        return false;
    });
    _game.Run(1);
    EXPECT_THAT(_reports.Lines, ElementsAre("start 1", "end 1", "start 2"));
    EXPECT_FALSE(IsRewarded());
}

TEST_F(MissionChange, EachLocationKeepsWhatThePlayerHasThere) {
    AddRegatta();
    _game.Start();
    _game.Give(Coins, 100);
    ChangeTo("11");
    EXPECT_EQ(_game.Amount(Coins), 0);
    _game.Give(Coins, 7);
    _game.Mission().SetFlag<CMissionRewardReceived>(true);
    // The mission in the Regatta keeps its 7 coins and its flag, while the Campaign has its own
    // 100 coins and no flag.
    _game.RunUntil(Controller().EnterCampaignAsync());
    EXPECT_EQ(_game.Amount(Coins), 100);
    EXPECT_FALSE(IsRewarded());

    ChangeTo("11"); // the one reached there
    EXPECT_EQ(_game.Amount(Coins), 7);
    EXPECT_TRUE(IsRewarded());
    ChangeTo("1");
    ChangeTo("12"); // another
    EXPECT_EQ(_game.Amount(Coins), 0);
    EXPECT_FALSE(_game.Get<PlayerProfileService>().GetRaw<MissionStorage>(DbEntityId("11")));

    _game.Give(Coins, 9);
    // With the event in this state, the return to the Campaign ends it: the record of 12 is
    // dropped and clear is reported. The earlier returns report no clear, hence the count of one.
    _game.Mission().AllOf<CEvent>().First()->Set<CEventState>(EventState::RewardNotReceived);
    ChangeTo("1"); // for good
    EXPECT_EQ(_game.Amount(Coins), 100);
    EXPECT_FALSE(_game.Get<PlayerProfileService>().GetRaw<MissionStorage>(DbEntityId("12")));
    ChangeTo("12");
    EXPECT_EQ(_game.Amount(Coins), 0);
    EXPECT_THAT(_reports.Lines, testing::Contains("clear").Times(1));
}

TEST_F(MissionChange, TimedEventsAreShownFromTheFifthIslandOfTheCampaignOn) {
    AddRegatta();
    for (int island = Shipped::LastIsland + 1; island <= 5; ++island)
        AddRows("MissionDefinition", {{{"id", std::to_string(island)}}});
    _game.Start();
    // 15 is the fifth mission of the Regatta, so it shows that the islands of an event do not
    // count.
    for (const std::string mission : {"4", "15", "5"}) {
        ChangeTo(mission);
        EXPECT_EQ(_game.Get<GameTagsModel>().Has(GameTags::Visibility::Events), mission == "5") << mission;
    }
    EXPECT_THAT(_game.TakeErrors(), Each(ContainsRegex("StepLevel|current view"))); // the map lacks them
}

TEST_F(MissionChange, AReportThatFailsCostsNeitherTheStartNorTheVoyage) {
    _reports.IsBroken = true;
    _game.Start();
    ChangeTo("2");
    EXPECT_EQ(Mission(), "2");
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("start 1"), HasSubstr("end 1"), HasSubstr("start 2")));
}

TEST_F(MissionChange, LeavingInAnyFrameLosesNothing) {
    _game.Replace<IMissionMap>(_map);
    for (const bool isRestart : {false, true}) {
        for (const auto leave : {&RealGame::Die, &RealGame::Quit}) {
            bool isDone = false;
            // Each try lets the voyage run one frame longer than the last, until it is over before
            // the game is left.
            for (int frames = 0; !isDone; ++frames) {
                SCOPED_TRACE(frames);
                // Each try begins as a new player, so the old save has to go; the game is not
                // running at this point.
                remove_all(_game.Data() / "Data");
                _game.Start();
                // Lets the checks below tell whether the flag stays with island 1 and is gone on
                // island 2.
                _game.Mission().SetFlag<CMissionRewardReceived>(true);
                for (const GameResourceId& id : {Coins, Pearls, Cogs}) _game.Give(id, 500);
                // The report of the start is in the list by now and would end the tries too soon.
                _reports.Lines.clear();
                isRestart ? Controller().RestartGameAsync().Forget() : Controller().AdvanceMission(true);
                _game.Frames().Run(frames);
                isDone = !_reports.Lines.empty() && !IsLoading();
                // Which island it is depends on the frame. Whichever was current when the game
                // stopped has to be the one in the save, with the coins that belong to it: 500 on
                // island 1, none on island 2.
                const std::string mission = Mission();
                (_game.*leave)();

                _game.Start();
                ASSERT_EQ(Mission(), mission);
                ASSERT_EQ(_game.Amount(Coins), mission == "1" ? 500 : 0);
                ASSERT_EQ(IsRewarded(), mission == "1");
                ASSERT_EQ(_game.Amount(Pearls), 500);
                ASSERT_EQ(_game.Amount(Cogs), 500);
                _game.Quit();
            }
        }
    }
}

TEST_F(MissionChange, AHundredChangesAndRestartsLeaveNothingBehind) {
    _game.Start();
    std::size_t subscriptions = 0, objects = 0, memory = 0, last = SIZE_MAX;
    for (int round = 1; round <= 100; ++round) {
        _game.Give(Pearls, 1);
        // Odd rounds are played on island 2 and even ones on 1, so rounds 10 and 100 can be
        // compared: both are on island 1.
        ChangeTo(round % 2 ? "2" : "1");
        _game.Give(Pearls, 1);
        _game.RunUntil(Controller().RestartGameAsync());
        _game.Run(0.1);
        _game.Get<SoundService>().StopMusic(); // one track is open or two, by lot, and each weighs 175 KB
        _game.Run(0.1);
        _game.Get<PlayerProfileService>().Flush();
        // Emptied, or the list itself would grow from round to round and be taken for a leak.
        _reports.Lines.clear();
        ASSERT_EQ(_game.Amount(Pearls), 2 * round);
        ASSERT_TRUE(IsSaving() && !IsLoading());
        if (round == 10) { // what is made once is there
            subscriptions = Subscription::Places().size();
            objects = Engine::Scenes::FindAll<Engine::Behaviour>().size();
        }
        // Now and then a round ends with 300 KB less than the others on its island.
        if (round == 6 || round == 8 || round == 10) memory = std::max(memory, UsedMemory());
        if (round > 90) last = std::min(last, UsedMemory()); // it goes up and down by some 50 KB
    }
    EXPECT_EQ(Subscription::Places().size(), subscriptions);
    EXPECT_EQ(Engine::Scenes::FindAll<Engine::Behaviour>().size(), objects);
    // The greatest use early on is held against the least at the end, so the ups and downs do not
    // count. Some 600 bytes left behind in each round would be enough to use up the 50,000
    // allowed.
    EXPECT_LT(last, memory + 50'000);
}

using MissionReward = MissionChange;

TEST_F(MissionReward, IsGrantedOnce) {
    _game.Start();
    auto& controller = _game.Get<MissionRewardController>();
    // Left running, so that the second request comes while the first is still at work.
    controller.ProcessRewardAsync().Forget();
    _game.RunUntil(controller.ProcessRewardAsync());
    const BigInt cogs = _game.Amount(Cogs);
    EXPECT_GT(cogs, 0);
    EXPECT_LT(cogs, 80); // not twice

    // The program dies without a regular end, so the reward has to be in the save already.
    _game.Die();
    _game.Start();
    TakeReward();
    EXPECT_EQ(_game.Amount(Cogs), cogs);
    ChangeTo("2");
    TakeReward();
    EXPECT_GT(_game.Amount(Cogs), cogs);
    EXPECT_TRUE(IsSaving());
}

TEST_F(MissionReward, WhatTheChestHasShownIsKeptOnceWheneverTheProgramDies) {
    for (const bool isLeaving : {false, true}) { // a change saves by force
        bool isDone = false;
        for (int frames = 0; !isDone; ++frames) {
            SCOPED_TRACE(frames);
            remove_all(_game.Data() / "Data");
            _chestWindow.TimesShown = 0;
            _game.Start();
            const Task<> reward = _game.Get<MissionRewardController>().ProcessRewardAsync();
            // Read before a frame has run: the reward is added at once, ahead of the window's five
            // frames.
            const BigInt cogs = _game.Amount(Cogs);
            ASSERT_GT(cogs, 0);
            if (isLeaving) Controller().RestartGameAsync().Forget();
            _game.Frames().Run(frames);
            isDone = reward.HasEnded();
            _game.Die();

            _game.Start();
            ASSERT_EQ(_game.Amount(Cogs), cogs);
            TakeReward();
            ASSERT_EQ(_game.Amount(Cogs), cogs);
            // The count runs over both lives of the program, so a window shown again after the
            // second start would make it 2.
            ASSERT_EQ(_chestWindow.TimesShown, 1);
            _game.Quit();
        }
    }
}

TEST_F(MissionReward, AfterAFailureTheGameSavesAndMayTryAgain) {
    _game.Start();
    // Nothing is left that can pay out a resource, so the reward throws. The flag must then stay
    // off to allow a second try, and saving must be on again.
    _game.Get<FinanceProcessor>().RemoveProcessors(_game.Services());
    EXPECT_THROW(TakeReward(), OutOfRangeError);
    EXPECT_FALSE(IsRewarded());
    EXPECT_TRUE(IsSaving());

    _game.Get<FinanceProcessor>().ResolveProcessors(_game.Services());
    TakeReward();
    EXPECT_TRUE(IsRewarded());
}

} // namespace
