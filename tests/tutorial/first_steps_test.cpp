/*
 * Lets a simulated newcomer play the tutorial from the first start to the second island, and
 * checks that nobody gets stuck, loses a step or pays twice. The newcomer follows the arrow that
 * the game shows, and a hook called before each tap lets a test wait, look around or end the game
 * there. Tests move ahead by playing until a numbered step is passed, then compare the list of
 * passed steps and the parts of the interface that are still hidden. Later lessons need wind, the
 * activity currency, which the tests hand out, and begin as a window closes. Quests, orders and
 * other content are set before the start.
 */
#include "base/files/files.h"
#include "bonuses/daily/daily_bonus_screen.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"
#include "buildings/model/building_components.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/tutorial_controller.h"
#include "game/world/core_model.h"
#include "guides/pointing/guide_anchors.h"
#include "guides/pointing/tutorial_arrow.h"
#include "harness/checks/guide_faults.h"
#include "harness/checks/sign_faults.h"
#include "harness/players/arrow_follower.h"
#include "harness/shortcuts/own_quests.h"
#include "harness/tour.h"
#include "orders/test_orders.h"
#include "screens/map/map_screen.h"
#include "tutorial_game.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>

using namespace Client;
using namespace testing;

namespace {

// The game's own chapters, played by a newcomer.
class Lessons : public Test {
protected:
    explicit Lessons(TutorialGame::Options options = {}) : _game(options) {}

    // The seconds come on top of the wait for the first order.
    void PlayToTheEnd(double seconds) {
        _newcomer.PlayUntil([&] { return _game.IsCompleted(); }, seconds + _game.OrderPause());
        _game.ExpectFreePlay();
    }
    void PlayStep(int id) {
        // The wait for the first order is added because some steps cannot begin before it has
        // come.
        _newcomer.PlayUntil([&] { return _game.HasPassed(id); }, 200 + _game.OrderPause());
    }

    // The game dies before one of the step's taps, and again in the frame after its end.
    void PlayStepDying(int id, int fatalTap) {
        SCOPED_TRACE(id);
        const auto dieAndRestart = [&] {
            // Steps may be added by the start, but none that was passed before the end may be
            // missing after it.
            const std::vector<int> passed = _game.Passed();
            _game.Die();
            _game.Start();
            EXPECT_THAT(_game.Passed(), IsSupersetOf(passed));
        };
        int taps = 0;
        // The hook set below refers to locals of this method, so the old one has to be put back
        // before it returns. A counter inside the old hook lives in this copy, and since the same
        // copy is called and restored, its numbers go on.
        const std::function<void()> look = _newcomer.BeforeTap;
        _newcomer.BeforeTap = [&] {
            if (look) look();
            // Counting goes on after the restart, so the number is met once and the game dies once
            // in the step. With fatalTap 3, two taps are carried out and the third finds a game
            // that has begun anew.
            if (_game.IsInStep() && !_game.HasPassed(id) && ++taps == fatalTap) dieAndRestart();
        };
        PlayStep(id);
        _newcomer.BeforeTap = look;
        // One frame is all that the game gets to save the end of the step.
        _game.Frames().Run();
        dieAndRestart();
    }

    // A lesson that has waited for it begins as a window closes.
    void RaiseWind(const BigInt& more) {
        CloseWindows();
        _game.Give(GameResourceId::ActivityCurrency, more);
        // The orders window is opened only to be closed again, which gives a waiting lesson its
        // cue.
        _game.TapSoon("MainView/../Orders/Button");
        _game.Run(1);
        _game.Back();
        _game.Run(1);
    }
    void CloseWindows() {
        double lastSeen = Clock::Real();
        const auto isQuiet = [&] {
            // The main view alone makes a stack of one. Any window above it resets the time, so a
            // second without one must pass, and a window that follows closely on another is closed
            // as well.
            if (_game.Get<ScreenManager>().Stack().size() > 1) lastSeen = Clock::Real();
            return Clock::Real() - lastSeen > 1;
        };
        _newcomer.PlayUntil(isQuiet, 60);
    }
    void RaiseWindToNextLesson() {
        // Wind comes in portions of 20 until a lesson starts. Reaching the amount for the sail
        // ends the loop too, so it does not go on for ever when no lesson comes.
        while (!_game.IsInStep() && _game.Amount(GameResourceId::ActivityCurrency) < _game.WindForTheSail())
            RaiseWind(20);
    }
    // Gives just the difference: with 60 of 100 it would be 40.
    void FillSail() { RaiseWind(_game.WindForTheSail() - _game.Amount(GameResourceId::ActivityCurrency)); }

    void Sail() { // from the open map
        _game.Run(1);
        _game.Tap(_game.Get<GuideAnchors>().FindObject(TutorialObject::BuyNewLocationButton)->Object());
        _newcomer.PlayUntil([&] { return _game.Get<CoreModel>().CurMissionNumber() == 2; }, 60);
        // The step belongs to the second island, so the arrival there is awaited first.
        PlayStep(210);
    }

    // All that the newcomer sees before a tap. With PICTURES it is kept.
    void LookAtEverything(const std::string& name) {
        // The count starts at 100 so that the numbers have three digits and the pictures sort in
        // the order in which they were taken. It is kept inside the hook, and a new call of this
        // method starts it again.
        _newcomer.BeforeTap = [=, this, count = 100]() mutable {
            EXPECT_THAT(GuideFaults(), IsEmpty()) << name << count;
            EXPECT_THAT(SignFaults(), IsEmpty()) << name << count;
            if (std::getenv("PICTURES")) _game.Picture(name + std::to_string(count));
            ++count;
        };
    }

    void ExpectPartsOfFirstSteps() {
        EXPECT_THAT(_game.HiddenParts(), UnorderedElementsAre("Shop", "MainUI", "Offers"));
    }
    void ExpectEverythingLearnt() {
        // The level is given as a lower bound, since a player may buy more than the lessons ask
        // for.
        EXPECT_GT(_game.Slot("Shredder_01").GetValue<CLevelIncome>(), 2);
        EXPECT_EQ(_game.Manager("Wren").GetValue<CManagerLevel>(), 1);
        std::vector<int> lessons = _game.Passed();
        // Steps 68 to 73 depend on when the order comes and what the player does with it, so they
        // are taken out before the exact comparison.
        std::erase_if(lessons, [](int step) { return step >= 68 && step <= 73; }); // on orders, for who needs them
        EXPECT_THAT(lessons, ElementsAre(10, 20, 30, 40, 60, 65, 78, 80));
    }

    void AcceptTheFirstOrderInItsWindow() {
        _game.Start();
        PlayStep(65);
        CloseWindows();
        _game.Tap("MainView/../Orders/Button");
        // Having the window open before the order arrives is the point: the order's lesson has had
        // no chance to start.
        _game.RunUntil([&] { return _game.CanTouch("Medium/../_btBuy"); }, _game.OrderPause());
        _game.Run(1);
        _game.Tap("Medium/../_btBuy");
        _game.Run(2);
    }

    // They open their quests within the second after it, or are there already.
    void CollectAQuestsRewardAsTheFirstOrderComes(bool areThereAlready) {
        // The target is low, so that the quest is done by the time the order comes.
        SetQuests(_game, {{"1-02", "EarnedPerBuildings", {{"id", "Shredder"}, {"targetValue", 10}}}});
        _game.Start();
        PlayStep(65);
        CloseWindows();
        const auto openQuests = [&] { _game.Tap("MainView/../Quests/Button"); };
        if (areThereAlready) openQuests();
        _game.RunUntil([&] { return IsOrderWaiting(_game, TradeOrderType::Manual); }, _game.OrderPause());
        _game.Run(0.3);
        if (!areThereAlready) openQuests();
        _game.Run(2.5);
        _game.Tap("First/../_button");
        // Waiting for either window ends the wait as soon as one has won, and the check then tells
        // which it was.
        _game.RunUntil([&] { return _game.IsShown("GetRewardsView") || _game.IsShown("TutorialDialogView"); }, 5);
        EXPECT_TRUE(_game.IsShown("GetRewardsView"));
    }

    TutorialGame _game;
    // Members are initialised in the order of their declaration, so this one has to stay below the
    // game that it is made from.
    ArrowFollower _newcomer{_game};
};

// Frames per second, and the seconds that somebody takes to read a line.
class LessonsOnEachMachine : public Lessons, public WithParamInterface<std::tuple<int, int>> {
protected:
    LessonsOnEachMachine() : Lessons({.FramesPerSecond = std::get<0>(GetParam())}) {}
};

class LessonsOnEachPhone : public Lessons, public WithParamInterface<TourPhone> {
protected:
    // The width stays the same on all phones; height and language come from the parameter.
    LessonsOnEachPhone() : Lessons({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {}
};

// Its guide opens a building's window.
const OwnQuest ForLevels = {"1-01", "UpgradeBuilding", {{"id", "Shredder_01"}, {"targetValue", 10}}};

} // namespace

TEST_P(LessonsOnEachPhone, LeavesWhoFollowsTheArrowsOnTheirOwnWithTheFirstOrder) {
    LookAtEverything("tutorial-" + GetParam().Name() + "-");
    _game.Start();
    PlayToTheEnd(160);
    ExpectEverythingLearnt();
    ExpectPartsOfFirstSteps();

    // The end of the tutorial must have been saved: the same state is expected after a fresh load.
    _game.Restart();
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(Phones, LessonsOnEachPhone, ValuesIn(TourPhone::All()), PrintToStringParamName());

// The newcomer does not put up with it.
TEST_P(LessonsOnEachMachine, LeaveNobodyBeforeALockedScreen) {
    // The second value of the parameter is the pause before each tap, 0 or 10 seconds. With four
    // frame rates that makes eight runs.
    _newcomer.BeforeTap = [this] { _game.Run(std::get<1>(GetParam())); };
    _game.Start();
    PlayToTheEnd(500);
    ExpectEverythingLearnt();
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, LessonsOnEachMachine, Combine(Values(10, 17, 23, 144), Values(0, 10)));

TEST_F(Lessons, StrayTapsAndTheBackKeyLeadNobodyAstray) {
    _game.Start();
    // The fixed seed gives the same taps on each run, so a failure can be repeated.
    Random chance(7);
    const auto isDone = [&] {
        const glm::vec2 anywhere =
            glm::vec2(chance.Float(0, 1), chance.Float(0, 1)) * glm::vec2(Engine::App::ScreenSize);
        if (_game.IsInStep()) _game.Tap(anywhere);
        // The step is asked for again because the tap above may just have ended it, and the key is
        // meant for lessons only.
        if (_game.IsInStep()) _game.Back();
        return _game.IsCompleted();
    };
    _newcomer.PlayUntil(isDone, 200 + _game.OrderPause());
    _game.ExpectFreePlay();
    ExpectEverythingLearnt();
}

TEST_F(Lessons, WaitForAWindowHoweverLongItsFirstFrameTakes) {
    _game.Start();
    // The subscription has to live as long as the play below. While it does, a second passes
    // before each screen is shown.
    const Subscription slow =
        _game.Get<ScreenManager>().BeforeScreenShown.Subscribe([&](auto&) { _game.Pass(std::chrono::seconds(1)); });
    PlayToTheEnd(200);
}

TEST_F(Lessons, BeginAnewAfterTheGameHasDiedAndSellNothingTwice) {
    _game.Start();
    // Each pair is a step and the tap before which the game dies, so {20, 3} ends it after two
    // taps of step 20. Where a purchase was saved but its step was not, the step begins again with
    // the thing already bought.
    const std::pair<int, int> lastTaps[] = {{10, 3}, {20, 3}, {30, 1}, {40, 3}, {60, 3}, {65, 1}, {70, 2}, {80, 2}};
    for (const auto& [step, tap] : lastTaps) {
        PlayStepDying(step, tap);
        // Buying twice would make these numbers larger: two points are open after step 20, and the
        // shredder has level 3 after step 40.
        if (step == 20) EXPECT_EQ((_game.Mission().AllOf<CGPoint, COpened>().Count()), 2);
        if (step == 40) EXPECT_EQ(_game.Slot("Shredder_01").GetValue<CLevelIncome>(), 3);
    }
    _game.ExpectFreePlay();
    ExpectEverythingLearnt();
}

TEST_F(Lessons, LeaveTheShredderWorkHoweverSlowlyTheyAreRead) {
    _game.Start();
    _newcomer.BeforeTap = [this] { _game.Run(18); };
    double stood = 0;
    // Asked once in each frame, this adds up the time in which the shredder is open but idle. The
    // sum covers the whole tutorial, so many short stops count like one long one.
    const Subscription watching = _game.Frames().Loop.At(FrameStep::Notices).Subscribe([&] {
        const Entity& shredder = _game.Slot("Shredder_01");
        if (shredder.Has<COpened>() && shredder.GetValue<CProductionState>() == ProductionState::Idle)
            stood += Clock::Delta();
    });
    PlayToTheEnd(1300);
    EXPECT_LT(stood, 10);
}

// Two minutes at every tap, so the first order comes in their middle.
TEST_F(Lessons, ComeOneByOneHoweverSlowlyTheyAreRead) {
    _game.Start();
    _newcomer.BeforeTap = [this] { _game.Run(120); };
    // The limit is large because the pauses alone take two minutes for each tap.
    PlayToTheEnd(7000);
    ExpectEverythingLearnt();
}

// They have gone there by themselves, and know what an order is before anybody can say it.
TEST_F(Lessons, SayNothingOfOrdersToWhoeverWaitsForTheFirstInItsWindow) {
    AcceptTheFirstOrderInItsWindow();
    _game.RunUntil([&] { return _game.CanTouch("_manualChapter/../_takeReward"); });
    _game.Tap("_manualChapter/../_takeReward");
    PlayToTheEnd(20);
    ExpectEverythingLearnt();
    // Neither the lesson on orders nor the one on their payment may have run, since the player has
    // done both without help.
    EXPECT_FALSE(_game.HasPassed(70) || _game.HasPassed(73));
}

TEST_F(Lessons, OnlyPointToThePaymentForWhoeverClosesThatWindowMeanwhile) {
    AcceptTheFirstOrderInItsWindow();
    // The order has been accepted, but its reward is not yet taken, so one thing is left to be
    // pointed at.
    _game.Back();
    _game.Restart(std::chrono::hours(4)); // they are welcomed first
    _newcomer.PlayUntil([&] { return _game.HasPassed(73); }, 60);
    _game.Run(1);
    EXPECT_TRUE(_game.Get<TutorialArrow>().Tip());
    PlayToTheEnd(60);
    ExpectEverythingLearnt();
    // The payment step 73 has passed, while step 70, which explains the order itself, has been
    // left out.
    EXPECT_FALSE(_game.HasPassed(70));
}

TEST_F(Lessons, LetAQuestsRewardGoFirst) {
    CollectAQuestsRewardAsTheFirstOrderComes(false);
    PlayToTheEnd(60);
}

TEST_F(Lessons, LetAQuestsRewardShowAtOnce) {
    CollectAQuestsRewardAsTheFirstOrderComes(true);
    // The quests were open when the order came, so the reward shows before the first step on
    // orders is through.
    EXPECT_FALSE(_game.HasPassed(68)) << "it waits for the second that passes before the lesson";
    PlayToTheEnd(60);
}

// They reach the map before anybody speaks of it.
TEST_F(Lessons, SayNothingOfTheFirstSailOnTheNextIsland) {
    _game.Start();
    PlayToTheEnd(160);
    for (const int step : {105, 108}) {
        RaiseWindToNextLesson();
        PlayStep(step);
    }
    // The map is opened before the wind is given. The lesson on the sail would begin as a window
    // closes, and here they sail off first.
    _game.TapSoon("MainView/../Map/Button");
    _game.Give(GameResourceId::ActivityCurrency, _game.WindForTheSail());
    Sail();
    FillSail();
    PlayStep(230);
    // The lesson was missed on the first island and must not be made up for on the second.
    EXPECT_FALSE(_game.HasPassed(130));
}

// An order has come meanwhile, and has a lesson of its own.
TEST_F(Lessons, KeepWhatAQuestPromisesToWhoeverReturnsToIt) {
    SetQuests(_game, {ForLevels});
    _game.Start();
    PlayStep(60);
    _game.Run(1);
    _game.Restart(std::chrono::hours(4));
    _newcomer.PlayUntil([&] { return _game.IsShown("BuildingUpgradeView"); }, 20);
    // The window has to stay open and keep its arrow for these five seconds, even though another
    // lesson is due.
    _game.Run(5);
    EXPECT_TRUE(_game.IsShown("BuildingUpgradeView"));
    EXPECT_TRUE(_game.Get<TutorialArrow>().Tip());
}

TEST_F(Lessons, GoOnForWhoeverTakesAChestWithTheFirstOrder) {
    // Orders are drawn while the game runs, so this has to be set before the start.
    TestOrders::AlwaysAddChest(_game);
    _game.Start();
    PlayStep(70);
    _game.TapSoon("Small/../_btWatchAds");
    PlayToTheEnd(100);
    ExpectEverythingLearnt();
}

// Whoever quits in between finds the same buttons again.
TEST_F(Lessons, LaterOnesBringOneButtonAtATimeAndLeaveTheVoyageToThePlayer) {
    LookAtEverything("tutorial-later-");
    _game.Start();
    PlayToTheEnd(160);
    // The parts that are still hidden after each step: of Shop, MainUI and Offers, step 105 brings
    // Offers and step 108 MainUI. Shop is left for step 130.
    const std::pair<int, std::vector<std::string>> steps[] = {{105, {"Shop", "MainUI"}}, {108, {"Shop"}}};
    for (const auto& [step, hidden] : steps) {
        RaiseWindToNextLesson();
        // Dying before the first tap and again after the end must leave the same parts hidden as
        // an undisturbed lesson.
        PlayStepDying(step, 1);
        EXPECT_THAT(_game.HiddenParts(), UnorderedElementsAreArray(hidden));
    }

    FillSail();
    PlayStep(130);
    EXPECT_THAT(_game.HiddenParts(), IsEmpty());
    _game.ExpectFreePlay();
    _game.Run(40); // no hint takes the arrow elsewhere
    _newcomer.PlayUntil([&] { return _game.Get<ScreenManager>().IsOnTop<MapScreen>(); }, 5);
    _game.Run(1);
    _game.Picture("tutorial-set-sail");
    // The arrow has led them to the map, but the voyage must not begin until they tap the button
    // themselves, which Sail does.
    EXPECT_FALSE(_game.Get<GameTagsModel>().Has(GameTags::GoingToNewFarm));
    Sail();
    _game.Run(5);
    _game.ExpectFreePlay();
    EXPECT_TRUE(_game.HasPassed(140));

    FillSail();
    PlayStep(230);
    _game.ExpectFreePlay();
    _newcomer.PlayUntil([&] { return _game.Get<ScreenManager>().IsOnTop<MapScreen>(); }, 5);
}

TEST_F(Lessons, AllComeInTheirOrderToWhoeverHasTheWindForThemAtOnce) {
    _game.Start();
    PlayStep(65);
    // All the wind comes in one portion, so the conditions of several lessons are met together,
    // and only their own order keeps them apart.
    FillSail();
    PlayStep(130);
    std::vector<int> lessons = _game.Passed();
    std::erase_if(lessons, [](int step) { return step == 71 || step == 73; }); // an arrow, whenever the ship is loaded
    EXPECT_THAT(lessons, ElementsAre(10, 20, 30, 40, 60, 65, 68, 69, 70, 78, 80, 102, 105, 107, 108, 110, 128, 130));
    EXPECT_THAT(_game.HiddenParts(), IsEmpty());
}

TEST_F(Lessons, NoWindowOpensByItselfOverOneAndNoneIsLost) {
    _game.Start();
    PlayToTheEnd(160);
    _game.Restart(); // the session that completes the tutorial has no gift
    RaiseWindToNextLesson();
    // The day away has to fall into an open lesson, so the test waits until its tooltip is seen.
    _game.RunUntil([&] { return _game.IsShown("TutorialTooltipView"); }, 5);
    _game.StayAway(std::chrono::hours(24));

    auto& screens = _game.Get<ScreenManager>();
    std::vector<std::string> during;
    const Subscription watching = screens.BeforeScreenShown.Subscribe([&](const UIScreen& screen) {
        // Only screens that come up during a step are noted. The windows due after a day away must
        // wait until the lesson is over.
        if (_game.IsInStep()) during.push_back(ToText(screen));
    });
    PlayStep(105);
    // Both windows still come after the lesson, the welcome first and the daily bonus behind it.
    _newcomer.PlayUntil([&] { return screens.IsOnTop<WelcomeBackScreen>(); }, 20);
    _newcomer.PlayUntil([&] { return screens.IsOnTop<DailyBonusScreen>(); }, 20);
    EXPECT_THAT(during, Each(HasSubstr("Tutorial")));
}

// From the build before, with steps of other meanings, from any point of its chapters.
TEST(OldSaves, GoOnFromTheMiddleOfOtherChaptersAndGetEveryButton) {
    const std::vector<int> before = {10, 20, 30, 40, 50, 52, 55, 60, 70, 72, 75, 80, 110, 114, 117};
    // Takes the first 3, 5, 7 and so on up to all 15 steps, so the saves end at 30, 50, 55, 70,
    // 75, 110 and 117.
    for (std::size_t count = 3; count <= before.size(); count += 2) {
        SCOPED_TRACE(before[count - 1]);
        TutorialGame game({.FramesPerSecond = 20});
        ArrowFollower newcomer(game);
        game.Start();
        // The first steps are really played, so that the save has the buildings that go with them.
        newcomer.PlayUntil([&] { return game.HasPassed(30); }, 100);
        // The controller is stopped before its steps are replaced, or it could go on with the old
        // ones and add to the new list.
        game.RunUntil(game.Get<ITutorialController>().StopAsync());
        game.Mission().Set<CPassedTutorialSteps>({before.begin(), before.begin() + static_cast<std::ptrdiff_t>(count)});
        game.Restart();
        newcomer.PlayUntil([&] { return game.IsCompleted(); }, 200 + game.OrderPause());
        game.Give(GameResourceId::ActivityCurrency, 800);
        newcomer.PlayUntil([&] { return game.HiddenParts().empty(); }, 200);
    }
}

TEST(OldSaves, FromBeforeThereWasATutorialAreNotTaughtAgain) {
    const std::string updates = "definitions/UpdateActionDefinition.json", steps = "configs/TutorialStepsConfig.json";
    // Today's content is read first, because the test puts other content in its place and needs
    // this again for the second start.
    const std::string todaysUpdates = *Files::ReadText(ContentFolder() / updates),
                      todaysSteps = *Files::ReadText(ContentFolder() / steps);

    for (const int island : {1, 3}) {
        TutorialGame game;
        // Without update actions, and with a chapter that shows the whole interface and completes
        // at once, the first start leaves a save that knows none of the lessons.
        game.AddContent(updates,
            R"({ "typeName": "Vantor.Client.UpdateActions.Definitions.UpdateActionDefinition", "items": [] })");
        game.SetChapter(R"({ "type": "StepNode", "name": "all", "_id": 0 }, { "type": "EnableSerializationActionNode" },
            { "type": "ChangeUIVisibilityActionNode", "_allUi": true }, { "type": "TutorialCompletedActionNode" })");
        game.Start();
        if (island > 1) {
            game.RunUntil(game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")), 30);
            game.Give(GameResourceId::ActivityCurrency, 800); // enough for all that is taught on the first island
        }
        // The game is closed before the content changes, so that the second start meets the save
        // as it was left.
        game.Quit();

        game.AddContent(updates, todaysUpdates);
        game.AddContent(steps, todaysSteps);
        game.Start();
        game.ExpectFreePlay();
        EXPECT_THAT(game.HiddenParts(), IsEmpty());
        EXPECT_FALSE(game.IsInStep());
        // Nobody has played these steps. They are marked as passed when the save is loaded with
        // today's content.
        EXPECT_THAT(game.Passed(), IsSupersetOf({10, 80}));
        // The step that belongs to the voyage counts as passed only for those who are already
        // beyond the first island.
        EXPECT_EQ(game.HasPassed(140), island > 1);
    }
}
