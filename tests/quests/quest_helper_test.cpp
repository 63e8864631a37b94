/*
 * Tests how the game leads a player to the place where a quest can be worked on: by an arrow after
 * some idle time, and by a guide started from the journal or the quest panel. HintFor is asked
 * directly where only the decision matters; elsewhere taps and frames run, and the arrow, the
 * screen lock and the open window are looked at. HelpedGame runs with the shipped quests,
 * QuestHelper replaces them by three before the start, and IdlePlayer repeats its test at several
 * frame rates.
 */
#include "base/tasks/waits.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/storage_components.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts_definition.h"
#include "guides/actions/arrow_actions.h"
#include "guides/guide_runner.h"
#include "harness/players/quest_kind.h"
#include "harness/shipped.h"
#include "harness/shortcuts/own_quests.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/helper/quest_helper_definition.h"
#include "quests/quest_game.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <set>

using namespace Client;
using namespace Engine;

namespace {

// Takes its time, and then perhaps fails.
class SlowAction : public BaseAction {
public:
    explicit SlowAction(float seconds, bool fails = false) : _seconds(seconds), _fails(fails) {}

private:
    Task<> ExecuteAsync(Container&, CancellationToken token) const override {
        // Cancellation ends the wait here, so a replaced action throws Cancelled and never gets to
        // its own failure.
        co_await GameDelay(_seconds, token);
        if (_fails) throw InvalidOperationError("The way is lost");
    }

    const float _seconds;
    const bool _fails;
};

constexpr QuestHint AtOrders{TutorialObject::DealsButton, TutorialArrowSide::Top};

class HelpedGame : public testing::Test {
protected:
    explicit HelpedGame(const RealGame::Options& options = {}) : Game(options) {}

    QuestHelperController& Helper() { return Game.Get<QuestHelperController>(); }
    QuestsController& Quests() { return Game.Quests(); }
    bool IsLocked() { return Game.Get<ScreenLocker>().IsLocked(); }
    bool IsArrowShown() { return Game.IsShown("_arrowRoot"); }
    // A touch that is meant to hit no button, but counts as the player being active.
    void TouchTheSea() { Game.Tap(Vec2{20, 300}); }

    float Delay() { return Game.Configs().Get<QuestHelperDefinition>(DbEntityId("1"))->Delay; }
    void SailTo(int island) {
        const DbEntityId id(std::to_string(island));
        Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(id));
        Game.Run(1);
    }

    QuestGame Game;
};

class QuestHelper : public HelpedGame {
protected:
    // The quests have to be set before Start. Their order matters too: the traps come second,
    // which is the card that the journal test taps.
    explicit QuestHelper(const RealGame::Options& options = {}) : HelpedGame(options) {
        SetQuests(
            Game, {{"1-01", "UpgradeBuilding", {{"id", "Shredder_01"}, {"targetValue", 10}}},
                      {"1-02", "OpenTraps", {{"targetValue", 9}}}, {"1-03", "CompleteOrders", {{"targetValue", 1}}}});
        Game.Start();
    }

    IQuestTask& Levels() { return Game.Quest("1-01"); }
    IQuestTask& Traps() { return Game.Quest("1-02"); }
    IQuestTask& Orders() { return Game.Quest("1-03"); }
};

class IdlePlayer : public QuestHelper, public testing::WithParamInterface<int> {
protected:
    IdlePlayer() : QuestHelper({.FramesPerSecond = GetParam()}) {}
};

// Idle time starts anew at each touch. The two runs before the first check add up to 1.7 delays
// less half a second, which would bring the arrow if the touch between them did not count. Half a
// second before the delay there is none, half a second after it there is.
TEST_P(IdlePlayer, GetsOneHintBetweenTwoTouchesThatHoldsNothingUp) {
    Quests().SetFollowedTask(&Traps());
    const float tutorialDelay = Game.Configs().Unique<GlobalConstsDefinition>()->QHelperTutorialTimeoutSec;
    for (const bool isTutorialCompleted : {true, false}) {
        // Players still in the tutorial have a delay of their own, from another definition.
        Game.Get<GameTagsModel>().Set(GameTags::TutorialCompleted, isTutorialCompleted);
        const float delay = isTutorialCompleted ? Delay() : tutorialDelay;
        Game.Run(delay * 0.7);
        TouchTheSea();
        Game.Run(delay - 0.5);
        EXPECT_FALSE(IsArrowShown());
        Game.Run(1);
        EXPECT_TRUE(IsArrowShown());
        EXPECT_TRUE(Game.CanTouch("_goProgressPrent") && !IsLocked());
        TouchTheSea();
        EXPECT_FALSE(IsArrowShown());
    }
    Game.RunUntil([this] { return IsArrowShown(); });
    Game.Tap("MainView/../Map/Button"); // in the very next frame
    Game.Run(0.5);
    EXPECT_TRUE(Game.IsShown("MapView"));
}
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, IdlePlayer, testing::Values(10, 17, 23, 60, 144));

TEST_F(QuestHelper, NoHintComesInAWindowOrWhileThereIsNothingToDo) {
    Game.Open("Shredder_01");
    Game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 0);
    Quests().SetFollowedTask(&Levels());
    Game.Run(Delay() + 1); // its next level takes coins
    EXPECT_FALSE(IsArrowShown());
    // The idle time is already over, so the hint comes as soon as the coins are there, without
    // another full delay.
    Game.MakeRich();
    Game.Run(0.5);
    EXPECT_TRUE(IsArrowShown());

    Game.TapSoon("MainView/../Quests/Button");
    Game.Run(Delay() + 1);
    EXPECT_FALSE(IsArrowShown());
    Game.Back();
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::QuestHelper, false);
    Game.Run(Delay() + 1);
    EXPECT_FALSE(IsArrowShown());
}

TEST_F(HelpedGame, AQuestForLevelsHasAHintOnceTheyCanBePaid) {
    Game.Start();
    const std::set<std::string> forLevels{"UpgradeAllBuildings", "UpgradeBuilding", "UpgradeVehicle"};
    for (const int island : Shipped::Islands) {
        if (island > 1) SailTo(island);
        for (const bool isRich : {false, true}) {
            if (isRich) {
                for (const Entity& machine : Game.Mission().AllOf<CBuildingProdType>())
                    Game.Open(ToText(GetBuildingSlotDef(machine)->SlotId));
                Game.MakeRich();
            }
            for (const IQuestTask* quest : Quests().AllTasks()) {
                const bool isCompleted = quest->Status() == QuestTaskStatus::Completed;
                // A completed quest has its hint even without coins. One for levels gets it only
                // when the machines are open and can be paid for; quests of other kinds are passed
                // over until completed.
                if (isCompleted || forLevels.contains(KindOf(quest->QuestTaskDef())))
                    EXPECT_EQ(HintFor(quest), isCompleted || isRich ? AtPanel : NoHint) << quest->Id().Id();
            }
        }
    }
}

TEST_F(QuestHelper, OnlyAQuestForOrdersPointsAtTheOneThatWaits) {
    const IQuestTask &orders = Orders(), &traps = Traps();
    EXPECT_EQ(HintFor(&orders), std::nullopt);
    const auto* goods = Game.Configs().Get<ProductionResourceDefinition>(DbEntityId("Shredded"));
    // Written straight into the storage, so there is enough in stock for an order to be offered;
    // the timeout is skipped to the same end.
    Game.Storage("Warehouse@0").Set<CStoredResources>(Units(1000, goods)); // full
    Game.Mission().SetFlag<CSkipOrderTimeout>(true);
    Game.RunUntil([&] { return HintFor(&orders).has_value(); });
    EXPECT_EQ(HintFor(&orders), AtOrders);
    EXPECT_EQ(HintFor(&traps), AtPanel);

    Game.Get<GameTagsModel>().Set(GameTags::Visibility::Orders, false);
    EXPECT_EQ(HintFor(&orders), std::nullopt) << "before its lesson there is no such button";
}

TEST_F(HelpedGame, WithNoQuestLeftItsPanelIsHintedAtAndPointsAtTheMap) {
    Game.Start();
    for (const int island : {2, Shipped::LastIsland}) {
        SailTo(island);
        Quests().FinishAllTasks();
        for (const bool isRestarted : {false, true}) {
            if (isRestarted) Game.Restart();
            // The panel is hidden in the first round and shown after the restart, and the hint
            // must be the same in both.
            Game.Get<GameTagsModel>().Set(GameTags::Visibility::QuestPanel, isRestarted);
            EXPECT_EQ(HintFor(Quests().GetFollowedTask()), AtPanel);
            Game.TapSoon("_btNextLevel");
            Game.RunUntil([&] { return IsArrowShown(); }, 2);
            TouchTheSea();
        }
    }
}

TEST_F(QuestHelper, LeavesTheArrowToARunningStepOfTheTutorial) {
    Game.Get<GameContext>().SetFlag<CActiveTutorialStep>(true);
    Game.Run(Delay() + 1);
    EXPECT_FALSE(IsArrowShown());
    Game.RunUntil(Game.Get<GuideRunner>().RunAsync(
        std::make_shared<ShowArrowAction>(TutorialObject::MapButton, TutorialArrowSide::Top)));
    // The arrow now belongs to the guide, not to the idle hint. Opening a window must not take it
    // away, as it does with a hint.
    Game.TapSoon("MainView/../Quests/Button");
    Game.Run(1);
    EXPECT_TRUE(IsArrowShown());
}

TEST_F(QuestHelper, TheJournalAndThePanelLeadToThePlace) {
    Game.TapSoon("MainView/../Quests/Button");
    Game.TapSoon("Cards/Second/../_buttonHelper"); // traps
    // Waits for the lock to go as well, because the arrow may come up while the guide still holds
    // the screen.
    Game.RunUntil([&] { return IsArrowShown() && !IsLocked(); });
    EXPECT_TRUE(Game.IsShown("OceanSectorView"));
    Game.Run(0.5);
    Game.Picture("quest-guide-window");
    Game.Back();
    Game.Run(1);
    EXPECT_FALSE(IsArrowShown());

    Game.TapSoon("_goProgressPrent"); // the Shredder
    EXPECT_TRUE(IsLocked());
    Game.RunUntil([&] { return !IsLocked(); });
    Game.Picture("quest-guide-island");
    EXPECT_TRUE(Game.IsShown("TutorialArrow3D"));
}

TEST_F(QuestHelper, AButtonThatItLeadsToCanBePressedAtOnce) {
    const char* upgrade = "_incomeUpgrade/../_btHold";
    Game.Open("Shredder_01");
    Game.MakeRich();
    const auto follow = [&] {
        Helper().ExecuteActionsAsync(Levels().HandleQuestViewClick()).Forget();
        Game.RunUntil([&] { return IsArrowShown() && !IsLocked(); });
        Game.Run(0.15);
    };
    follow();
    const Vec2 place = TouchTarget(upgrade).Point();
    Game.Back();
    Game.Run(1);

    // A touch at the same place is recorded just before the button comes up there. Such a touch
    // must not make the button refuse the next one.
    Touch::Hear({.Point = place, .IsInScene = true}); // "Show me" may have been there
    follow();
    EXPECT_TRUE(Game.CanTouch(upgrade) && !TouchTarget(upgrade).IsAtFirstSight());
}

TEST_F(QuestHelper, TapsThatGoOnDoNotShutTheWindowThatTheyHaveOpened) {
    Quests().SetFollowedTask(&Traps());
    Game.MakeRich();
    Game.Run(1);
    for (const char* button : {"_goProgressPrent", "MainView/../Quests/Button"}) {
        const Vec2 place = TouchTarget(button).Reach();
        // Taps come 0.55 seconds apart, and the answer tells whether a window is open after one.
        // The first opens it, and the next two on the same spot must leave it open. After a pause
        // of 0.55 + 0.5 = 1.05 seconds a tap there closes it again.
        const auto tap = [&] {
            Game.Tap(place);
            Game.Run(0.55);
            return !Game.Get<ScreenManager>().IsOnTop<IMainScreen>();
        };
        tap();
        EXPECT_TRUE(tap() && tap()) << button;
        Game.Run(0.5);
        EXPECT_FALSE(tap()) << "who taps beside it later means that";
    }
}

TEST_F(HelpedGame, TheWayOfEveryQuestSoonGivesTheScreenBack) {
    Game.Start();
    for (const int number : Shipped::Islands) {
        if (number > 1) SailTo(number);
        // With this many coins, lack of money should not cut a quest's way short.
        Game.RunUntil(
            Game.Get<FinanceProcessor>().ProcessAsync(GameResourceReward::Soft(1e15), false, {.NotifyEnabled = false}));
        for (const IQuestTask* quest : Quests().AllTasks()) {
            Helper().ExecuteActionsAsync(quest->HandleQuestViewClick()).Forget();
            // Two seconds have to be enough for the longest way, and after one step back the main
            // screen must be free again.
            Game.Run(2);
            EXPECT_FALSE(IsLocked()) << quest->Id().Id();
            Game.Back();
            Game.Run(0.5);
            EXPECT_TRUE(Game.CanTouch("_btSettings")) << quest->Id().Id();
        }
    }
}

TEST_F(QuestHelper, TheLockLastsExactlyAsLongAsTheLastGuide) {
    // Starting the second guide cancels the first, whose end must not open the lock that the
    // second still needs. The failure of the second then opens it just like a normal end.
    const Task<> replaced = Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(5)});
    const Task<> failing = Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(1, true)});
    Game.Run(0.5);
    EXPECT_THROW(Game.RunUntil(replaced), Cancelled);
    EXPECT_TRUE(IsLocked());
    EXPECT_THROW(Game.RunUntil(failing), InvalidOperationError);
    EXPECT_FALSE(IsLocked());

    // An empty guide leaves no lock behind, and Stop opens it without waiting for the five
    // seconds.
    Helper().ExecuteActionsAsync({}).Forget();
    EXPECT_FALSE(IsLocked());
    Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(5)}).Forget();
    Helper().Stop();
    EXPECT_FALSE(IsLocked());

    Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(5)}).Forget();
    // The guide is still waiting when the game ends, so quitting has to cope with an unfinished
    // task and a held lock.
    Game.Quit(); // in the middle of it
}

} // namespace
