/*
 * Plays the later tutorial steps in a running game: a test sails to an island, brings about what a
 * step waits for, and a scripted reader follows the arrows until the step's id counts as passed.
 * The base fixture owns the game, the reader and the shortcuts; the derived ones vary the phone,
 * the frame rate, the way of leaving, the last quest or the age of the steps. Order matters, since
 * the shortcuts for buildings and traps work on the island last sailed to.
 */
#include "base/files/files.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/storage_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/tutorial_controller.h"
#include "guides/tooltips/tutorial_tooltip_info_screen.h"
#include "harness/players/arrow_follower.h"
#include "harness/shortcuts/own_quests.h"
#include "harness/tour.h"
#include "quests/quests_controller.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial_game.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>

using namespace Client;
using namespace testing;

namespace {

// Somebody who has time to look around.
class NewShores : public Test {
protected:
    // The game is running before a derived constructor's body begins, so content changed there
    // takes a restart, as in OlderSave.
    explicit NewShores(TutorialGame::Options options = {}) : _game(options) { _game.Start(); }

    void PassLessons() { _game.RunUntil(_game.Get<ITutorialController>().CompleteAllTutorialAsync()); }

    void Sail(const char* island) {
        _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)), 60);
    }
    void FillSail() {
        _game.Give(GameResourceId::ActivityCurrency, _game.WindForTheSail());
        _game.TapSoon("MainView/../Orders/Button");
        _game.Run(1);
        _game.Back();
    }
    // Sectors are filled in order and buying stops once the given number of traps is left, so with
    // 1 the closed trap stays in Sector_03, where SetLastTrap looks for it. The coins have to last
    // for the whole loop, whose conditions change through purchases.
    void BuildEverythingBut(int traps) {
        for (Entity& building : _game.Mission().AllOf<CBuilding>())
            if (!building.Has<COpened>()) building.Add<COpened>();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000);
        for (const char* sector : {"Sector_01", "Sector_02", "Sector_03"})
            while (TrapsLeft() > traps && GetChildToBuy(ChildType::GPoint, _game.Slot(sector)))
                _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot(sector));
    }
    void SetLastTrap() {
        // A million times what BuildEverythingBut gives, for a single trap.
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000'000);
        _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_03"));
    }
    long TrapsLeft() {
        return std::ranges::count_if(_game.Mission().AllOf<CGPoint>(), std::not_fn(&Entity::Has<COpened>));
    }
    void LeaveOneQuest() {
        while (Quests().AllTasks().size() > 1) {
            // The task is not awaited, so the second of play below lets it finish before the list
            // is read again.
            Quests().FinishTaskAsync(Quests().AllTasks().front()->Id(), {.NotifyEnabled = false}).Forget();
            _game.Run(1); // each has its banner
        }
    }

    void Read(int step) {
        _reader.PlayUntil([&] { return _game.HasPassed(step); }, 90);
    }

    // Fetched on each call and not kept, so no reference is held across a restart.
    QuestsController& Quests() { return _game.Get<QuestsController>(); }

    // Must stay above the reader, which is built from it and destroyed before it.
    TutorialGame _game;
    ArrowFollower _reader{_game};
};

// The save is of a build that had no such chapter.
class OlderSave : public NewShores {
protected:
    OlderSave() {
        // The lessons are passed with today's steps; the shorter list counts from the restart on.
        PassLessons();
        _game.AddContent(Steps, R"({ "Campaign": ["Chapter - First steps", "Chapter - On your own"] })");
        _game.Restart();
    }
    void Update() {
        // Quitting comes first, so the old steps are still in force when the game closes and the
        // new ones are there when it starts.
        _game.Quit();
        _game.AddContent(Steps, _todaysSteps);
        _game.Start();
    }

    static constexpr const char* Steps = "configs/TutorialStepsConfig.json";
    // Read before the constructor's body puts the shorter list in place. The file has to exist, as
    // the result is dereferenced unchecked.
    const std::string _todaysSteps = *Files::ReadText(ContentFolder() / Steps);
};

class EachPhone : public NewShores, public WithParamInterface<TourPhone> {
protected:
    // GetParam is static and set before the fixture is built, so it can be used here although its
    // base comes after NewShores.
    EachPhone() : NewShores({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {}

    // With PICTURES a strip of what there is to see is kept.
    void Watch(int step, const std::string& name) {
        // The condition doubles as the camera, because it is asked again and again during play.
        // The first picture is taken at once and numbered 10, the next at least 0.7 real seconds
        // later as 11; two digits keep the names in order up to 99.
        _reader.PlayUntil(
            [&, count = 10, next = 0.0]() mutable {
                if (std::getenv("PICTURES") && Clock::Real() >= next) {
                    _game.Picture(name + "-" + GetParam().Name() + "-" + std::to_string(count++));
                    next = Clock::Real() + 0.7;
                }
                return _game.HasPassed(step);
            },
            90);
    }
};

class NewShoresOnEachMachine : public NewShores, public WithParamInterface<int> {
protected:
    NewShoresOnEachMachine() : NewShores({.FramesPerSecond = GetParam()}) {}
};

struct LastDeed {
    OwnQuest Quest;
    // A plain function pointer, so the deeds cannot capture anything and get the game as an
    // argument.
    void (*Do)(TutorialGame& game);
    friend void PrintTo(const LastDeed& deed, std::ostream* out) { *out << deed.Quest.Kind; }
};
class NewShoresLastDeed : public NewShores, public WithParamInterface<LastDeed> {
protected:
    NewShoresLastDeed() { PassLessons(); }
};

// Quit and Death end the game, which must be started again; at Night it stays open while the hours
// pass.
enum class Break { Quit, Death, Night };
void PrintTo(Break way, std::ostream* out) { *out << Enums::Name(way); }

// They go away in the middle of every step. What is said in it and the welcome back take turns.
class NewShoresWithBreaks : public NewShores, public WithParamInterface<Break> {
protected:
    // Lets the step play for two seconds, goes away for nine hours, and then hears it to the end.
    // The step must not count as passed after the break, or the rest of it would be lost.
    void HearInTwoGoes(int step) {
        _reader.PlayUntil([&] { return _game.IsInStep(); }, 30); // after the welcome back
        _game.Run(2);
        if (GetParam() == Break::Quit) _game.Quit();
        if (GetParam() == Break::Death) _game.Die();
        _game.Pass(std::chrono::hours(9));
        if (GetParam() != Break::Night) _game.Start();
        EXPECT_FALSE(_game.HasPassed(step));
        // One bad frame is enough to set this for good. It is declared before the subscription
        // that writes to it and so outlives it.
        bool isInterrupted = false;
        const Subscription watching = _game.Frames().Loop.At(FrameStep::Notices).Subscribe([&] {
            const auto& screens = _game.Get<ScreenManager>();
            isInterrupted |= screens.IsInStack<WelcomeBackScreen>() &&
                             (screens.IsInStack<ISpeech>() || screens.IsInStack<TutorialDialogScreen>());
        });
        Read(step);
        EXPECT_FALSE(isInterrupted) << step;
    }
    std::size_t Crates() { return _game.Storage("SortingPoint_01@0").GetValue<CStoredResources>().size(); }
};

} // namespace

TEST_P(EachPhone, ShowsTheWholeStory) {
    // The first step is watched in a new game; the other lessons are then skipped to reach the
    // islands.
    Watch(10, "quay");
    PassLessons();
    Sail("2");
    Watch(210, "reef");
    EXPECT_FALSE(_game.IsShown("Warehouse/../Bubble/../_button")) << "the sign of an empty warehouse";
    FillSail();
    Watch(230, "sail");
    Sail("3");
    Watch(310, "bay");
    BuildEverythingBut(1);
    Watch(340, "price");
    LeaveOneQuest();
    Watch(385, "last-quest");
    Watch(386, "sea");
    Watch(390, "works");
    Watch(400, "farewell");
    // Step 450 belongs to the next start after the farewell.
    _game.Restart();
    Watch(450, "back");
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(Phones, EachPhone, ValuesIn(TourPhone::All()), PrintToStringParamName());

TEST_P(NewShoresOnEachMachine, KeepNobodyWaiting) {
    PassLessons();
    Sail("2");
    Read(210);
    Sail("3");
    Read(310);
    BuildEverythingBut(1);
    Read(340);
    // With no coins of their own, the last trap can be opened only if the tutorial pays for it.
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 0); // all of it is given to them
    LeaveOneQuest();
    _reader.PlayUntil([&] { return TrapsLeft() == 0; }, 20);
    _game.RunUntil([&] { return _game.Get<ScreenManager>().IsOnTop<TutorialTooltipInfoScreen>(); }, 4);
    EXPECT_THAT(_game.Get<ScreenManager>().Stack(), SizeIs(2)) << "only the words lie over the sea";
    Read(400);
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, NewShoresOnEachMachine, Values(10, 17, 23, 60, 144));

TEST_P(NewShoresWithBreaks, GoOnAndGiveEverythingOnce) {
    PassLessons();
    Sail("2");
    HearInTwoGoes(210);
    // Counted after the break and the second hearing, so a gift handed out twice would show.
    EXPECT_EQ(Crates(), 8u);
    Sail("3");
    HearInTwoGoes(310);
    EXPECT_EQ(Crates(), 8u);

    BuildEverythingBut(1);
    HearInTwoGoes(340);
    LeaveOneQuest();
    for (const int step : {385, 386, 390, 400}) HearInTwoGoes(step);
    EXPECT_EQ(TrapsLeft(), 0);
    EXPECT_THAT(Quests().AllTasks(), SizeIs(1)) << "its chest waits to be collected";

    _game.Restart();
    HearInTwoGoes(450);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(
    Breaks, NewShoresWithBreaks, Values(Break::Quit, Break::Death, Break::Night), PrintToStringParamName());

// The last trap was cheaper once, so a save may have it before all else is done. The farewell comes with the last deed,
// whatever that is.
TEST_P(NewShoresLastDeed, BringsTheFarewell) {
    const auto& [quest, doIt] = GetParam();
    // Two quests replace the usual ones: the deed under test and the traps. Closing the last trap
    // early settles the second and leaves the deed as the last.
    SetQuests(_game, {quest, {"3-27", "OpenTraps", {{"targetValue", 18}}}});
    _game.Restart();
    Sail("3");
    Read(310);
    BuildEverythingBut(1);
    SetLastTrap();
    Read(386);
    _game.Run(5);
    EXPECT_FALSE(_game.IsInStep()) << "one quest is left";
    // The deed may start with a tap on the island, so nothing may lie over it.
    _reader.PlayUntil([&] { return _game.Get<ScreenManager>().Stack().size() == 1; }, 20); // the daily gift's window

    doIt(_game);
    Read(400);
    EXPECT_THAT(Quests().AllTasks(), SizeIs(2)) << "the rewards wait";
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(, NewShoresLastDeed,
    Values(LastDeed{{"3-82", "UpgradeBuilding", {{"id", "Shredder_01"}, {"targetValue", 5}}},
               [](TutorialGame& game) {
                   game.LookAt("Shredder_01");
                   game.TapSoon("Shredder_01");
                   // The hold has to wait for the button, and these two seconds alone must reach
                   // the target of 5.
                   game.RunUntil([&] { return game.CanTouch("_incomeUpgrade/../_btHold"); });
                   game.Hold("_incomeUpgrade/../_btHold", 2);
               }},
        LastDeed{{"3-82", "EarnedUpgrade", {{"targetValue", 5000}}},
            [](TutorialGame& game) { // its window opens over the island
                // Exactly the quest's target of 5000, earned in one go.
                const auto cogs = std::make_shared<GameResourceReward>(GameResourceId::UpgradeCurrency, 5000);
                game.Get<FinanceProcessor>().ProcessAsync(cogs).Forget();
            }}));

TEST_F(OlderSave, IsNotGreetedWhereThePlayerHasSettled) {
    Sail("2");
    _game.Give(GameResourceId::ActivityCurrency, 30);
    Update();
    EXPECT_FALSE(_game.IsInStep());
}

TEST_F(OlderSave, IsToldOfTheSailThatIsFullAlready) {
    Sail("2");
    _game.Give(GameResourceId::ActivityCurrency, _game.WindForTheSail());
    Update();
    Read(230);
    // Asked before the restart, since after one the steps below the highest passed count as passed
    // too.
    EXPECT_FALSE(_game.HasPassed(210));
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
}

TEST_F(OlderSave, GetsTheFarewellAtTheNextStartAndOnce) {
    Sail("3");
    Quests().FinishAllTasks();
    _game.Give(GameResourceId::ActivityCurrency, 30);
    _game.Run(1);
    Update();
    EXPECT_TRUE(_game.IsInStep());
    Read(400);
    _game.Restart();
    Read(450);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
}

TEST_F(OlderSave, WithStepsThatAreNoMoreLosesNoLessonAndNoFarewell) {
    // Ids the current steps no longer have. They stay in the save, but 440 must not make
    // everything below it count as passed: 110 is still open, and 310 and 400 still play.
    std::ranges::copy(std::vector{118, 120, 200, 320, 360, 440},
        std::back_inserter(_game.Mission().Change<CPassedTutorialSteps>()->Value));
    Update();
    EXPECT_TRUE(_game.HasPassed(440));
    EXPECT_FALSE(_game.HasPassed(110));
    Sail("3");
    Read(310);
    BuildEverythingBut(1);
    LeaveOneQuest();
    Read(400);
}
