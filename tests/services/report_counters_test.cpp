// What is reported once in the life of an installation, or once a run.
#include "analytics/counters/initialization_listener.h"
#include "analytics/counters/stored_counters.h"
#include "analytics/triggers.h"
#include "base/files/preferences.h"
#include "base/time/clock.h"
#include "game/world_test.h"
#include "services/reported_game.h"

using namespace Client;
using namespace testing;
using namespace std::chrono_literals;

namespace {

// Passed to Take to pick out these reports from the rest. A name need not match in full:
// "progress" also lets progression_level1 through.
const std::vector<std::string> Milestones = {"Initialization", "launch", "install", "timer", "progress"};

std::string StoredText(RealGame& game, const char* file) {
    std::string text;
    PlayerPrefsStorageLocation(game.Get<Preferences>()).Read(file, [&](std::string_view stored) { text = stored; });
    return text;
}

TEST(ReportCounters, NothingComesTwiceAcrossVoyagesAndRestarts) {
    ReportedGame game;
    game.Start();
    EXPECT_THAT(game.Take(Milestones),
        ElementsAre("Initialization ClassName=UpdateActionController Number=1",
            "Initialization ClassName=LocationAdaptiveItemsService Number=2",
            "Initialization ClassName=PlayerProfileService: Load 'Startup' Number=3",
            "Initialization ClassName=PrivacyController Number=4",
            "Initialization ClassName=PaymentGroupController Number=5",
            "progress location=campaign level=1 status=start count_24h=0",
            "Initialization ClassName=FinanceProcessor Number=6",
            "Initialization ClassName=TutorialController Number=7", "launch sessions_24h=1", "install"));

    // Leaving the first mission reports its end, then the start of the second. The stored record
    // keeps both numbers, 2 started and 1 ended, and later reports are measured against them.
    game.SailTo("2");
    EXPECT_THAT(game.Take(Milestones), ElementsAre("progression_level1", "progress location=campaign",
                                           "progress location=campaign level=2 status=start count_24h=0"));
    EXPECT_EQ(StoredText(game, "level_data"), R"({"_previousStart":2,"_previousEnd":1})");

    // Restarting the game within the same run reports nothing, while the full restart below counts
    // as the second session.
    game.RunUntil(game.Get<MissionChangeController>().RestartGameAsync());
    EXPECT_THAT(game.Take(), IsEmpty());
    game.Restart();
    EXPECT_THAT(game.Take(), ElementsAre("launch sessions_24h=2"));

    // Of the ends, 1 was reported before, 10 and the first 11 are new, and the second 11 is a
    // repeat; only 10 brings a progression report as well. The start of 1 lies below the stored 2
    // and stays silent.
    for (IMissionTrigger* trigger : game.Project().All<IMissionTrigger>()) {
        for (const int number : {1, 10, 11, 11}) trigger->OnMissionEnded(number);
        trigger->OnMissionStarted(1);
    }
    EXPECT_THAT(
        game.Take(), ElementsAre("progression_level10", "progress location=campaign", "progress location=campaign"));

    // Forgetting the recorded versions brings back all seven initialization reports of the first
    // start.
    game.Get<AnalyticsInitializationListener>().DeleteAllVersions();
    game.Restart();
    EXPECT_THAT(game.Take({"Initialization"}), SizeIs(7));
}

TEST(ReportCounters, TheFirstSixtyMinutesAndEveryNewDayAreReported) {
    ReportedGame game;
    game.Start();
    // One second beyond the first full minute, which gives one report.
    game.Run(61);
    EXPECT_THAT(game.Take({"timer"}), ElementsAre("timer time=1"));

    game.StayAway(3 * 24h);
    game.Run(2);
    // Three days away give a single report, not one for each day. It carries the day count and the
    // one minute and one session from before.
    EXPECT_THAT(game.Take(Milestones), ElementsAre("timer count_24h=3 time_24h=1 sessions_24h=1"));

    // Two seconds over 23 hours is less than a day, so no timer report is due.
    game.Pass(23h);
    game.Run(2);
    game.Quit();
    // Sets the clock back ten days between two runs. That must not count as a new day: the session
    // count goes on to 2.
    game.Frames().Time.Start = game.Frames().Time.Start.PlusSeconds(-10 * 24 * 3600);
    game.Start();
    EXPECT_THAT(game.Take(Milestones), ElementsAre("launch sessions_24h=2"));

    // Skips ahead to minute 59 in the stored record, so the limit is reached without playing an
    // hour.
    StoredCounters<Counters::TimerData>(game.Get<Preferences>(), AnalyticsSaveFiles::Timer)
        .RaiseTo(&Counters::TimerData::Minutes, 59);
    game.Restart();
    // At ten times the speed 13 seconds count as 130, two full minutes. Minute 60 is reported;
    // minute 61 is only stored.
    Clock::SetTimeScale(10);
    game.Run(13);
    EXPECT_THAT(game.Take({"timer"}), ElementsAre("timer time=60"));
    EXPECT_THAT(StoredText(game, "timer_data"),
        MatchesRegex(R"(\{"_timestamp":64[0-9]{16},"_minutes":61,"_sessions":3,"_days":3\})"));
}

TEST(ReportCounters, ADamagedRecordBeginsAnew) {
    ReportedGame game;
    game.Start();
    // Text that does not parse, JSON that is no object, and a record with one unusable field. In
    // the last the readable count of 9 sessions is dropped too, as the launch reports 1.
    for (const char* damaged : {"{{", "[1]", R"({"_sessions":9,"_days":"many"})"}) {
        PlayerPrefsStorageLocation(game.Get<Preferences>()).Write("timer_data", damaged).Forget();
        game.Quit();
        // Two days would bring a day report if the old record still counted. Since it does not,
        // launch and install come as on a new device.
        game.Pass(48h);
        game.Take();
        game.Start();
        EXPECT_THAT(game.TakeErrors(), ElementsAre(HasSubstr("timer_data"))) << damaged;
        EXPECT_THAT(game.Take(Milestones), ElementsAre("launch sessions_24h=1", "install"));
    }
}

// The recorder is the first base, so it is built before the test world and destroyed after it.
class EventReports : protected ReportRecorder, public WorldTest {};

TEST_F(EventReports, CountByThePlaceInTheLocationAndBeginAnewWithTheNextEvent) {
    Game.Replace<IAnalyticsReporter>(static_cast<ReportRecorder&>(*this));
    Game.Start();
    const auto triggers = Game.Project().All<IMissionTrigger>();
    // The second mission of its location, hence level=2 in the report although the triggers below
    // are told 0 and 5.
    Core().ChangeMission(Id("r2"));
    for (int event = 0; event < 2; ++event) {
        Lines.clear();
        TellAll(triggers, &IMissionTrigger::OnMissionStarted, 0);
        // The repeated start must stay silent, and so must the end that follows, which leaves the
        // stored end at 0.
        TellAll(triggers, &IMissionTrigger::OnMissionStarted, 0);
        TellAll(triggers, &IMissionTrigger::OnMissionEnded, 5);
        EXPECT_THAT(Lines, ElementsAre("progress location=event level=2 status=start count_24h=0"));
        EXPECT_EQ(StoredText(Game, "level_event_data"), R"({"_previousStart":2,"_previousEnd":0})");
        // Forgets the event's record, so the second round of the loop has to give the same single
        // report again.
        TellAll(triggers, &IMissionTrigger::ClearEventData);
    }
}

} // namespace
