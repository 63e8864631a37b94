/*
 * Runs guide actions against a started game and checks what each leaves behind: tags, coins,
 * stored resources, timers, boat positions, analytics names and log lines. The fixture is both the
 * game harness and the game's analytics reporter, so events fired by an action land in the object
 * the test reads. Most actions are run to their end with Do; Begin is used where the test has to
 * step in while the action is pending. Expected failures show up either as logged errors, read
 * back with TakeErrors, or as exceptions that come out of Do.
 */
#include "analytics/analytics_reporter.h"
#include "buildings/model/child_components.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/reward_notice.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/game_tags_model.h"
#include "game/saving/tutorial_components.h"
#include "game/world/session_components.h"
#include "guides/actions/finding.h"
#include "guides/actions/flow_actions.h"
#include "guides/actions/focus_actions.h"
#include "guides/actions/state_actions.h"
#include "guides/actions/works_actions.h"
#include "guides/guided_game.h"

using namespace Client;
using namespace testing;

namespace {

// Keeps only triggers that start with "tutorial_", so events with other names, which the running
// game may report too, can't upset an exact list of names.
struct TutorialReports : IAnalyticsReporter {
    Task<> InitializeAsync(CancellationToken) override { return {}; }
    std::vector<AnalyticsInfo> Info() const override { return {}; }
    void LogEvent(const std::string& trigger, const AnalyticsParameters&) override {
        if (trigger.starts_with("tutorial_")) Names.push_back(trigger);
    }
    void TrackRevenue(const RevenueData&) override {}

    std::vector<std::string> Names;
};

// TutorialReports comes first among the bases so that it is constructed before the game and
// destroyed after it; the game is handed a reference to it.
class GameActions : protected TutorialReports, public GuidedGame {
protected:
    // Runs before SetUp starts the game. The base is protected, so the conversion to it has to be
    // made in here.
    GameActions() { Game.Replace<IAnalyticsReporter>(static_cast<TutorialReports&>(*this)); }

    bool Has(const GameTag& tag) { return Game.Get<GameTagsModel>().Has(tag); }
};

TEST_F(GameActions, SwitchTags) {
    using namespace GameTags::Visibility;
    // Events has no part in UIVisibilityType, so it must outlive the next call, which switches off
    // every part.
    Game.Get<GameTagsModel>().Set(Events, true);
    Do<ChangeUIVisibilityAction>(std::nullopt, false);
    Do<ChangeUIVisibilityAction>(UIVisibilityType::Shop | UIVisibilityType::Orders, true);
    // No flags at all means no parts, unlike nullopt: were the two treated alike, the loop below
    // would find every tag on.
    Do<ChangeUIVisibilityAction>(UIVisibilityType{}, true);
    for (const auto part : Enums::Values<UIVisibilityType>())
        EXPECT_EQ(Has(ToTag(part)), ToTag(part) == Shop || ToTag(part) == Orders) << Enums::Name(part);
    EXPECT_TRUE(Has(Events));

    Do<EnableSerializationAction>(false);
    // Cleared by hand, so that the tag found later can only come from StartCameraPositionAction.
    Game.Get<GameTagsModel>().Set(GameTags::StartCameraPosition, false);
    EXPECT_FALSE(Has(GameTags::TutorialSaveEnabled) || Has(GameTags::StartCameraPosition));
    Do<StartCameraPositionAction>();
    EXPECT_TRUE(Has(GameTags::StartCameraPosition));
}

TEST_F(GameActions, CoinsAreOnlyToppedUp) {
    // 40 lies below the 100 asked for and is raised to it, not to 140; 150 is already enough and
    // must not be lowered.
    for (const auto& [before, after] : {std::pair(40, 100), {150, 150}}) {
        SetCoins(before);
        Do<EnsureSoftAction>(100);
        EXPECT_EQ(Game.Coins(), after);
    }
}

TEST_F(GameActions, FillAStorageOrSayWhyNot) {
    const Entity& bay = *Game.Slot("Warehouse").GetValue<CChildStorages>().begin();
    // The only valid call. The five after it each break one argument and must store nothing, so
    // the bay ends with exactly 20.
    Do<AddResourceToStorageAction>(Id("Warehouse"), 0, Id("Shredded"), 20);
    Do<AddResourceToStorageAction>(Id("Warehouse"), 0, Id("Shredded"), 1001);
    Do<AddResourceToStorageAction>(Id("Warehouse"), 0, Id("Shredded"), 0);
    Do<AddResourceToStorageAction>(Id("Warehouse"), 0, Id("Gold"), 1);
    Do<AddResourceToStorageAction>(Id("Warehouse"), -1, Id("Shredded"), 1);
    Do<AddResourceToStorageAction>(Id("Moon"), 0, Id("Shredded"), 1);
    Game.Run(1);
    EXPECT_EQ(bay.GetValue<CStoredResources>().size(), 20u);
    // ElementsAre also fixes the order, which is that of the calls, and allows no further error.
    EXPECT_THAT(
        Game.TakeErrors(), ElementsAre("Too big amount (1001) for adding Warehouse/#0",
                               "Resource amount=0 for adding to Warehouse/#0", "Cannot find resource id=Gold",
                               "Cannot find storage #-1 in building Warehouse", "Cannot find warehouse building Moon"));
}

TEST_F(GameActions, HurryATrap) {
    SetFirstTrap();
    using enum ChangeTimerAction::TargetObjectTypes;
    const Entity& trap = *FindEntity<CGPoint, CGPointGlobalIndex>(Game.Mission(), 0);
    Do<ChangeTrapStateAction>(GPointState::Fishing, 0);
    // A timer of 500 with 400 left has 100 behind it; the second of play that follows makes the
    // 101 expected below.
    Do<ChangeTimerAction>(GPoint, 0, 500.f, 400.f);
    Game.Run(1);
    EXPECT_NEAR(trap.Get<CTimer>()->TimePast(), 101, 0.1);
    Do<ChangeTrapStateAction>(GPointState::Full, 0);
    EXPECT_TRUE(trap.Has<CGPointFull>());
    Game.RunUntil([&] { return trap.GetValue<CGPointState>() == GPointState::Gathering; }, 20);

    // A state or a target that the action doesn't handle is thrown to the caller, whereas the
    // storage action logs its bad arguments.
    EXPECT_THROW(Do<ChangeTrapStateAction>(GPointState::Empty, 0), OutOfRangeError);
    EXPECT_THROW(Do<ChangeTimerAction>(Planter, 0, 1.f, 1.f), OutOfRangeError);
}

TEST_F(GameActions, HoldABoatOnItsWay) {
    SetFirstTrap();
    const Entity& boat = *FindEntity<CTransporter, CChildId>(Game.Mission(), Id("Boats@0"));
    const auto isIn = [&](TransporterState state) { return boat.GetValue<CTransporterState>() == state; };
    Game.RunUntil([&] { return isIn(TransporterState::MovingToUnload); });
    Game.Run(0.3);
    Do<PauseTransporterAction>(Id("Boats@0"), true, TransporterState::Idle);
    // A copy taken once the pause is in force, so that five more seconds of play can be compared
    // with it.
    const Vec3 held = boat.GetValue<CMovableLogicPosition>();
    Game.Run(5);
    EXPECT_EQ(boat.GetValue<CMovableLogicPosition>(), held);
    // Resuming names the state the boat was held in, from which it has to arrive and unload.
    Do<PauseTransporterAction>(Id("Boats@0"), false, TransporterState::MovingToUnload);
    Game.RunUntil([&] { return isIn(TransporterState::UnloadResources); }, 20);
}

TEST_F(GameActions, ADelayFollowsTheSpeedOfTheGame) {
    Do<SetGameSpeedAction>(2.f);
    const double start = Clock::Real();
    Do<DelayAction>(1.f);
    // The delay counts game time: 1 second at double speed is half a second on the real clock.
    EXPECT_NEAR(Clock::Real() - start, 0.5, 0.05);
    Do<SetGameSpeedAction>(1.f);

    const Task<> endless = Begin<DelayAction>(1000.f);
    Wanted.Cancel();
    EXPECT_THROW(Game.RunUntil(endless), Cancelled);
    // Wanted stays cancelled for the rest of the test, so this action must end before it touches
    // the speed, which keeps the 1 set above.
    EXPECT_THROW(Do<SetGameSpeedAction>(5.f), Cancelled);
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(GameActions, ReportTheTutorial) {
    // Has to exist before the actions run, since it gathers the lines logged from here on.
    const LogLines log(LogLevel::Info);
    Game.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, false);
    Do<TutorialStartedAction>();
    Do<AnalyticsEventAction>("12");
    Do<AnalyticsSoftTutorialEventAction>("shop", 3, "chest");
    Do<LogAction>("halfway");
    Do<TutorialCompletedAction>();
    // The plain event takes its name from its argument, "12" giving "tutorial_12". The soft one
    // uses only "shop" here; its step 3 and "chest" are looked for in the log.
    EXPECT_THAT(Names, ElementsAre("tutorial_start", "tutorial_12", "tutorial_shop", "tutorial_finish"));
    EXPECT_THAT(log.Lines, IsSupersetOf({"[AnalyticsEvent] Step: 3 Step Name: chest", "[Tutorial]: halfway"}));
    EXPECT_TRUE(Has(GameTags::TutorialCompleted) && Game.Get<SystemContext>().Has<CSessionCompletedTutorial>());
}

TEST_F(GameActions, NoticesAreForcedInTheMiddleOfAStep) {
    auto& notices = Game.Get<NoticeController>();
    Game.Mission().Add<CActiveTutorialStep>();
    Do<NoticeIgnoreTutorialStepAction>();
    EXPECT_TRUE(notices.IgnoreTutorialStep);
    // With nothing queued the action ends by itself and still takes the flag back.
    Do<ForceShowNoticeAction>();
    EXPECT_FALSE(notices.IgnoreTutorialStep);

    const auto pearls = std::make_shared<GameResourceReward>(GameResourceId::HardCurrency, 5);
    notices.Enqueue(std::make_shared<RewardNotice>(pearls, "Pearls"));
    // Begun and not done, because the test itself closes the window it brings up before waiting
    // for its end.
    const Task<> forced = Begin<ForceShowNoticeAction>();
    Game.Run(3);
    EXPECT_TRUE(Game.IsShown("GetRewardsView"));
    Do<CloseViewAction>();
    Game.RunUntil(forced);
    EXPECT_FALSE(notices.IgnoreTutorialStep);
    Game.Mission().Remove<CActiveTutorialStep>();
}

} // namespace
