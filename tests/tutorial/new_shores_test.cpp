#include "base/files/files.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/storage_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/tutorial_controller.h"
#include "harness/players/arrow_follower.h"
#include "harness/tour.h"
#include "quests/quests_controller.h"
#include "tutorial_game.h"

#include <cstdlib>

using namespace Client;
using namespace testing;

namespace {

// Somebody who has time to look around.
class NewShores : public Test {
protected:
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
    void BuildEverything() {
        for (Entity& building : _game.Mission().AllOf<CBuilding>())
            if (!building.Has<COpened>()) building.Add<COpened>();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& sector : _game.Mission().AllOf<CBuildingSectorType>())
            while (GetChildToBuy(ChildType::GPoint, sector))
                _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, sector);
    }
    void LeaveOneQuest() {
        while (Quests().AllTasks().size() > 1) {
            Quests().FinishTaskAsync(Quests().AllTasks().front()->Id(), {.NotifyEnabled = false}).Forget();
            _game.Run(1); // each has its banner
        }
    }
    void CollectTheLast() { Quests().FinishTaskAsync(Quests().AllTasks().front()->Id(), {}).Forget(); }

    void Read(int step) {
        _reader.PlayUntil([&] { return _game.HasPassed(step); }, 90);
    }

    QuestsController& Quests() { return _game.Get<QuestsController>(); }

    TutorialGame _game;
    ArrowFollower _reader{_game};
};

// The save is of a build that had no such chapter.
class OlderSave : public NewShores {
protected:
    OlderSave() {
        PassLessons();
        _game.AddContent(Steps, R"({ "Campaign": ["Chapter - First steps", "Chapter - On your own"] })");
        _game.Restart();
    }
    void Update() {
        _game.Quit();
        _game.AddContent(Steps, _todaysSteps);
        _game.Start();
    }

    static constexpr const char* Steps = "configs/TutorialStepsConfig.json";
    const std::string _todaysSteps = *Files::ReadText(ContentFolder() / Steps);
};

class EachPhone : public NewShores, public WithParamInterface<TourPhone> {
protected:
    EachPhone() : NewShores({.Screen = {1080, GetParam().Height}, .Language = GetParam().Language}) {}

    // With PICTURES a strip of what there is to see is kept.
    void Watch(int step, const std::string& name) {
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

enum class Break { Quit, Death, Night };

// They go away in the middle of every step.
class NewShoresWithBreaks : public NewShores, public WithParamInterface<Break> {
protected:
    void HearInTwoGoes(int step) {
        _game.RunUntil([&] { return _game.IsInStep(); }, 10);
        _game.Run(2);
        if (GetParam() == Break::Quit) _game.Quit();
        if (GetParam() == Break::Death) _game.Die();
        _game.Pass(std::chrono::hours(9));
        if (GetParam() != Break::Night) _game.Start();
        EXPECT_FALSE(_game.HasPassed(step));
        Read(step);
    }
    std::size_t Crates() { return _game.Storage("SortingPoint_01@0").GetValue<CStoredResources>().size(); }
};

} // namespace

TEST_P(EachPhone, ShowsTheWholeStory) {
    Watch(10, "quay");
    PassLessons();
    Sail("2");
    Watch(210, "reef");
    EXPECT_FALSE(_game.IsShown("Warehouse/../Bubble/../_button")) << "the sign of an empty warehouse";
    FillSail();
    Watch(230, "sail");
    Sail("3");
    Watch(310, "bay");
    LeaveOneQuest();
    BuildEverything();
    _game.Run(1);
    EXPECT_FALSE(_game.IsInStep()) << "the farewell waits for fewer quests than there are";
    CollectTheLast();
    Watch(390, "works");
    Watch(395, "sea");
    Watch(400, "farewell");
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
    Quests().FinishAllTasks();
    Read(400);
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, NewShoresOnEachMachine, Values(10, 17, 23, 60, 144));

TEST_P(NewShoresWithBreaks, GoOnAndGiveEverythingOnce) {
    PassLessons();
    Sail("2");
    HearInTwoGoes(210);
    EXPECT_EQ(Crates(), 8u);
    Sail("3");
    HearInTwoGoes(310);
    EXPECT_EQ(Crates(), 8u);

    LeaveOneQuest();
    const BigInt before = _game.Amount(GameResourceId::Scores); // every quest pays one of them with its reward
    CollectTheLast();
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), before + 1);
    _reader.PlayUntil([&] { return _game.IsInStep(); }, 20);
    for (const int step : {390, 395, 400}) HearInTwoGoes(step);
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), before + 1);

    _game.Restart();
    HearInTwoGoes(450);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(Breaks, NewShoresWithBreaks, Values(Break::Quit, Break::Death, Break::Night));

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
    std::ranges::copy(std::vector{118, 120, 200, 320, 360, 440},
        std::back_inserter(_game.Mission().Change<CPassedTutorialSteps>()->Value));
    Update();
    EXPECT_TRUE(_game.HasPassed(440));
    EXPECT_FALSE(_game.HasPassed(110));
    Sail("3");
    Read(310);
    Quests().FinishAllTasks();
    Read(400);
}
