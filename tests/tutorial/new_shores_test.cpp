#include "base/files/files.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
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
    void BuildEverything() {
        for (Entity& building : _game.Mission().AllOf<CBuilding>())
            if (!building.Has<COpened>()) building.Add<COpened>();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000'000LL);
        for (Entity& sector : _game.Mission().AllOf<CBuildingSectorType>())
            while (GetChildToBuy(ChildType::GPoint, sector))
                _game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::GPoint, sector);
    }
    void LeaveOneQuest() {
        auto& quests = _game.Get<QuestsController>();
        while (quests.AllTasks().size() > 1)
            quests.FinishTaskAsync(quests.AllTasks().front()->Id(), {.NotifyEnabled = false}).Forget();
    }

    void Read(int step) {
        _reader.PlayUntil([&] { return _game.HasPassed(step); }, 90);
    }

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

} // namespace

TEST_P(EachPhone, ShowsTheWholeStory) {
    Watch(10, "quay");
    PassLessons();
    Sail("2");
    Watch(210, "reef");
    Sail("3");
    Watch(310, "bay");
    BuildEverything();
    LeaveOneQuest();
    Watch(360, "kettle");
    _game.Get<QuestsController>().FinishAllTasks();
    Watch(390, "works");
    Watch(400, "farewell");
    _game.Quit();
    _game.Pass(std::chrono::hours(24));
    _game.Start();
    Watch(450, "morning");
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(Phones, EachPhone, ValuesIn(TourPhone::All()), PrintToStringParamName());

TEST_P(NewShoresOnEachMachine, KeepNobodyWaiting) {
    PassLessons();
    Sail("2");
    Read(210);
    Sail("3");
    Read(310);
    _game.Get<QuestsController>().FinishAllTasks();
    Read(400);
    _game.ExpectFreePlay();
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, NewShoresOnEachMachine, Values(10, 23, 144));

TEST_F(NewShores, GreetUntilThePlayerHasHeardItAll) {
    PassLessons();
    Sail("2");
    EXPECT_TRUE(_game.IsInStep());
    _game.Run(6);
    _game.Die();
    _game.Start();
    EXPECT_TRUE(_game.IsInStep());
    Read(210);

    _game.Run(1);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
    _game.ExpectFreePlay();
}

TEST_F(OlderSave, IsNotGreetedWhereThePlayerHasSettled) {
    Sail("2");
    _game.Give(GameResourceId::ActivityCurrency, 30);
    Update();
    EXPECT_FALSE(_game.IsInStep());
}

TEST_F(OlderSave, GetsTheFarewellAtTheNextStartAndOnce) {
    Sail("3");
    _game.Get<QuestsController>().FinishAllTasks();
    _game.Give(GameResourceId::ActivityCurrency, 30);
    _game.Run(1);
    Update();
    EXPECT_TRUE(_game.IsInStep());
    Read(400);
    _game.Run(1);
    _game.Restart();
    EXPECT_FALSE(_game.IsInStep());
}

TEST_F(OlderSave, WithStepsThatAreNoMoreLosesNoLesson) {
    std::ranges::copy(std::vector{118, 200}, std::back_inserter(_game.Mission().Change<CPassedTutorialSteps>()->Value));
    Update();
    EXPECT_TRUE(_game.HasPassed(200));
    EXPECT_FALSE(_game.HasPassed(110));
}
