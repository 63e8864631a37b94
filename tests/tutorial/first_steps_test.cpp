#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/production/building_queries.h"
#include "game/missions/tutorial_controller.h"
#include "game/world/core_model.h"
#include "harness/arrow_follower.h"
#include "quests/quests_controller.h"
#include "quests/quests_model.h"
#include "tutorial_game.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>

using namespace Client;
using namespace testing;

namespace {

// The game's own chapters, played by a newcomer.
class Lessons : public Test {
protected:
    void PlayToTheEnd(double seconds) {
        _newcomer.PlayUntil([&] { return _game.IsCompleted(); }, seconds);
        _game.ExpectFreePlay();
    }
    void PlayStep(int id) {
        _newcomer.PlayUntil([&] { return _game.HasPassed(id); }, 400);
    }

    // With PICTURES: all that the newcomer sees before a tap.
    void KeepPictures(const std::string& name) {
        if (!std::getenv("PICTURES")) return;
        _newcomer.BeforeTap = [=, this, count = 100]() mutable { _game.Picture(name + std::to_string(count++)); };
    }

    void ExpectEverythingLearnt() {
        EXPECT_GE(GetSlot(_game.Mission(), DbEntityId("Shredder_01"))->GetInt<CLevelIncome>(), 10);
        EXPECT_EQ(GetManager(_game.Mission(), DbEntityId("Wren"))->GetInt<CManagerLevel>(), 1);
        EXPECT_EQ(_game.Get<QuestsModel>().GetTaskStatus(DbEntityId("1-04")), QuestTaskStatus::Completed) << "an order";
    }

    TutorialGame _game;
    ArrowFollower _newcomer{_game};
};

} // namespace

TEST_F(Lessons, WhoFollowsTheArrowsIsOnTheirOwnWithinFiveMinutes) {
    KeepPictures("tutorial-");
    _game.Start();
    PlayToTheEnd(300);
    EXPECT_THAT(_game.Passed(), ElementsAre(10, 20, 30, 40, 50, 55, 60, 70, 75, 80));
    ExpectEverythingLearnt();

    _game.Restart();
    _game.ExpectFreePlay();
}

TEST_F(Lessons, StrayTapsAndTheBackKeyLeadNobodyAstray) {
    _game.Start();
    Random chance(7);
    const auto isDone = [&] {
        const glm::vec2 anywhere =
            glm::vec2(chance.Float(0, 1), chance.Float(0, 1)) * glm::vec2(Engine::App::ScreenSize);
        if (_game.IsInStep()) _game.Tap(anywhere);
        if (_game.IsInStep()) _game.Back();
        return _game.IsCompleted();
    };
    _newcomer.PlayUntil(isDone, 400);
    _game.ExpectFreePlay();
    ExpectEverythingLearnt();
}

// Before the second tap of each step, where it has one, and in the frame after its end.
TEST_F(Lessons, GoOnAfterTheGameHasDiedAndRepeatNothingThatWasPaid) {
    const auto dieAndRestart = [&] {
        const std::vector<int> passed = _game.Passed();
        _game.Die();
        _game.Start();
        EXPECT_EQ(_game.Passed(), passed);
    };
    _game.Start();
    for (const int step : {10, 20, 30, 40, 50, 55, 60, 70, 75, 80}) {
        SCOPED_TRACE(step);
        int taps = 0;
        _newcomer.BeforeTap = [&] {
            if (_game.IsInStep() && !_game.HasPassed(step) && ++taps == (step == 55 ? 1 : 2)) dieAndRestart();
        };
        PlayStep(step);
        dieAndRestart();
    }
    _game.ExpectFreePlay();
    ExpectEverythingLearnt();
}

TEST_F(Lessons, WhoIgnoresTheFirstQuestGetsOrdersBeforeTheWorksStandForGood) {
    _game.Start();
    PlayStep(50);
    _game.Run(3);
    _game.Back();
    Clock::SetTimeScale(10);
    _game.RunUntil([&] { return _game.IsInStep(); }, 120);
    Clock::SetTimeScale(1);
    PlayToTheEnd(90);
    EXPECT_THAT(_game.Passed(), ElementsAre(10, 20, 30, 40, 50, 70, 75, 80));
}

TEST_F(Lessons, LaterOnesShowTheShopTheWarehouseAndTheWayToTheNextIsland) {
    _game.Start();
    PlayStep(30);
    KeepPictures("tutorial-later-");
    _game.RunUntil(_game.Get<ITutorialController>().CompleteAllTutorialAsync());
    _game.Restart();

    _game.Get<QuestsController>().FinishAllTasks();
    PlayStep(110);
    _game.RunUntil([&] { return _game.IsShown("OpenChestView"); }); // after its video

    _newcomer.PlayUntil([&] { return _game.Get<ScreenManager>().Stack().size() == 1; }, 60);
    Clock::SetTimeScale(10);
    _game.RunUntil([&] { return _game.IsInStep(); }, 120);
    Clock::SetTimeScale(1);
    PlayStep(120);
    EXPECT_EQ(GetSlot(_game.Mission(), DbEntityId("Warehouse"))->GetInt<CLevelWarehouseCapacity>(), 4);

    _game.Give(GameResourceId::ActivityCurrency, 1200);
    PlayStep(130);
    _newcomer.PlayUntil([&] { return _game.Get<CoreModel>().CurMissionNumber() == 2; }, 60);
    _game.Run(5);
    EXPECT_TRUE(_game.HasPassed(130));
    _game.ExpectFreePlay();
}
