/*
 * Checks when the running game saves, what holds a save back, what a failed save tells the player
 * and what a mission keeps over a restart. Saves are counted by their log lines while the tests
 * advance the game's time. Tags and mission components are set on the live models, then the stored
 * records or the screen are read.
 */
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/mission_components.h"
#include "game/saving/mission_ecs_model.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"
#include "game/world_test.h"
#include "harness/surroundings/full_disk.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::Each;
using testing::HasSubstr;

namespace {

class SavingTest : public WorldTest {
protected:
    // The base class has added its rows by now, so the game starts with them.
    SavingTest() { Game.Start(); }

    int SavesWithin(double seconds) {
        int saves = 0;
        // Counts by the start of the log text, so a change of that wording would make each count
        // zero. The subscription lasts until this method returns.
        const Subscription log = Log::Written().Subscribe(
            [&](const LogLine& line) { saves += line.Text.starts_with("[PlayerProfileService] Save:"); });
        Game.Run(seconds);
        return saves;
    }
    void SetTag(const GameTag& tag, bool isSet) { Game.Get<GameTagsModel>().Set(tag, isSet); }
};

} // namespace

TEST_F(SavingTest, ACrashCostsAtMostSevenSeconds) {
    // The tenth interval of seven seconds ends at 70, and the eleventh would end at 77.
    EXPECT_EQ(SavesWithin(70.5), 10);
    Game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 250);
    Game.Run(7.1);
    Profile().Flush();
    Game.Die();
    Game.Start();
    EXPECT_EQ(Game.Get<FinanceModel>().Get(GameResourceId::SoftCurrency), 250);
}

TEST_F(SavingTest, EachHindranceHoldsTheSaveBackUntilItIsGone) {
    const std::function<void(bool)> hindrances[] = {
        [&](bool holds) { SetTag(GameTags::DisableSaving, holds); },
        [&](bool holds) { SetTag(GameTags::TutorialSaveEnabled, !holds); },
        [&](bool holds) { Mission().SetFlag<CActiveTutorialStep>(holds); },
    };
    for (const auto& hinder : hindrances) {
        hinder(true);
        EXPECT_EQ(SavesWithin(20), 0);
        const auto before = Profile().GetRaw<MissionStorage>();
        Profile().Save(false); // as at a pause
        EXPECT_EQ(Profile().GetRaw<MissionStorage>(), before);

        hinder(false);
        // The overdue save comes within one frame and restarts the interval: 1/60 + 6.9 stays
        // below 7 seconds, and another 0.2 passes it.
        EXPECT_EQ(SavesWithin(1 / 60.), 1);
        EXPECT_NE(Profile().GetRaw<MissionStorage>(), before);
        EXPECT_EQ(SavesWithin(6.9), 0);
        EXPECT_EQ(SavesWithin(0.2), 1);
    }
}

TEST_F(SavingTest, WaitsForTheLastWhoHasSomethingHalfDone) {
    auto& tags = Game.Get<GameTagsModel>();
    std::optional<TagHold> reward(std::in_place, tags, GameTags::DisableSaving);
    std::optional<TagHold> quest(std::in_place, tags, GameTags::DisableSaving);
    // Setting and clearing the tag by hand must not release the two holds, and neither must the
    // end of the first hold alone.
    SetTag(GameTags::DisableSaving, true);
    SetTag(GameTags::DisableSaving, false);
    reward.reset();
    EXPECT_EQ(SavesWithin(20), 0);
    quest.reset();
    EXPECT_EQ(SavesWithin(1 / 60.), 1);
}

TEST_F(SavingTest, ThePlayerHearsOfAFullDiskOnceInTenMinutes) {
    const auto isTold = [this] { return Game.IsShown("SystemDialogView"); };
    const auto close = [this] {
        Game.Run(0.5);
        Game.Tap("SystemDialogView/../_uiButton");
        Game.Run(0.5);
    };
    {
        const FullDisk disk(100);
        Mission().SetFlag<CActiveTutorialStep>(true);
        Profile().Save(true);
        Profile().Flush();
        Game.Run(5);
        EXPECT_FALSE(isTold()) << "amid a lesson";
        Mission().SetFlag<CActiveTutorialStep>(false);
        Game.RunUntil(isTold);
        close();
        Game.Run(60);
        EXPECT_FALSE(isTold());
        Profile().Flush();
    }
    Game.Run(10); // it saves again
    Profile().Flush();
    Game.Run(1);
    {
        const FullDisk disk(100);
        // 5800 steps of 0.1 make 580 seconds and 300 more make 610, so the ten minutes run out
        // between the two checks.
        Game.Frames().Run(5800, 0.1);
        EXPECT_FALSE(isTold());
        Game.Frames().Run(300, 0.1);
        EXPECT_TRUE(isTold());
        Profile().Flush();
    }
    Game.Run(0.1); // the last failure is logged in the next frame
    EXPECT_THAT(Game.TakeErrors(), Each(HasSubstr("File too large")));
}

TEST_F(SavingTest, AMissionRemembersItsRewardAndItsLastMomentAndTakesNothingFromAnother) {
    Mission().Add<CMissionRewardReceived>();
    Mission().Set<CMissionOfflineUserSec>(100);
    const DateTime left = Clock::Utc();
    Game.Pass(std::chrono::seconds(900)); // without a frame
    Game.Restart();
    // The stored time is the one before the 900 seconds without a frame, not that of the restart
    // after them.
    EXPECT_EQ(Profile().GetRaw<MissionStorage>()->LastWriteTime, left.Ticks());
    EXPECT_TRUE(Mission().Has<CMissionRewardReceived>());
    // The 100 seconds from before plus the 900 away, with a tolerance of 5 for the time the
    // restart takes.
    EXPECT_NEAR(Mission().GetValue<CMissionOfflineUserSec>(), 1000, 5);

    CoreStorage nextIsland;
    nextIsland.Locations = {{Id("Campaign"), Id("2")}};
    RestartWith(nextIsland);
    EXPECT_FALSE(Mission().Has<CMissionRewardReceived>());
    EXPECT_FALSE(Mission().Has<CMissionOfflineUserSec>());
}

TEST(GameTags, EachPartOfTheScreenHasTheTagOfItsName) {
    for (const UIVisibilityType part : Enums::Values<UIVisibilityType>())
        EXPECT_EQ(GameTags::Visibility::ToTag(part), "Visibility." + Enums::Name(part));
    // Two parts joined are not one named part, so there is no tag to return.
    EXPECT_THROW(GameTags::Visibility::ToTag(UIVisibilityType::MainUI | UIVisibilityType::Offers), OutOfRangeError);
}
