#include "base/tasks/waits.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/storage_components.h"
#include "data/definitions/db_context.h"
#include "economy/ads/components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"
#include "guides/actions/arrow_actions.h"
#include "guides/guide_runner.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "quests/helper/quest_helper_controller.h"
#include "quests/quests_controller.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace Engine;

namespace {

// Takes its time, and then perhaps fails.
class SlowAction : public BaseAction {
public:
    explicit SlowAction(float seconds, bool fails = false) : _seconds(seconds), _fails(fails) {}

private:
    Task<> ExecuteAsync(Container&, CancellationToken token) const override {
        co_await GameDelay(_seconds, token);
        if (_fails) throw InvalidOperationError("The way is lost");
    }

    const float _seconds;
    const bool _fails;
};

class QuestHelper : public testing::Test {
protected:
    QuestHelper() { Game.Start(); }

    QuestHelperController& Helper() { return Game.Get<QuestHelperController>(); }
    QuestsController& Quests() { return Game.Get<QuestsController>(); }
    bool IsLocked() { return Game.Get<ScreenLocker>().IsLocked(); }
    bool IsArrowShown() { return Game.IsShown("_arrowRoot"); }
    void TouchTheSea() { Game.Tap(Vec2{20, 300}); }

    RealGame Game;
};

TEST_F(QuestHelper, AnIdlePlayerGetsOneHintBetweenTwoTouches) {
    Quests().SetFollowedTask(Quests().AllTasks()[1]); // traps
    Game.Run(15);
    TouchTheSea();
    Game.Run(19.5);
    EXPECT_FALSE(IsArrowShown());
    Game.Run(1);
    EXPECT_TRUE(IsArrowShown());
    EXPECT_FALSE(IsLocked());

    TouchTheSea();
    EXPECT_FALSE(IsArrowShown());
    Game.Run(21);
    EXPECT_TRUE(IsArrowShown());
    Game.Get<GameTagsModel>().Set(GameTags::Visibility::QuestHelper, false);
    Game.Run(21);
    EXPECT_FALSE(IsArrowShown());
}

TEST_F(QuestHelper, NoHintComesInAWindowOrWhileThereIsNothingToDo) {
    Game.Slot("Shredder_01").Add<COpened>();
    Game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, 0);
    Game.Run(21); // its next level takes coins
    EXPECT_FALSE(IsArrowShown());
    Quests().CompleteTask(DbEntityId("1-01"));
    Game.Run(0.5);
    EXPECT_TRUE(IsArrowShown());

    Game.TapSoon("MainView/../Quests/Button");
    Game.Run(21);
    EXPECT_FALSE(IsArrowShown());
}

TEST_F(QuestHelper, AQuestIsHintedAtWhenATapOnItLeadsSomewhere) {
    const auto hinted = [&] {
        std::vector<std::string> ids;
        for (const IQuestTask* quest : Quests().AllTasks())
            if (Game.Get<QuestHints>().For(quest)) ids.push_back(quest->Id().Id());
        return ids;
    };
    auto& wallet = Game.Get<FinanceModel>();
    wallet.Set(GameResourceId::SoftCurrency, 0);
    EXPECT_THAT(hinted(), testing::IsSupersetOf({"1-01", "1-02", "1-03", "1-07"})); // plots and a trap
    EXPECT_THAT(hinted(), testing::Not(testing::Contains("1-05")));                 // a cart
    wallet.Set(GameResourceId::SoftCurrency, 1'000'000);
    EXPECT_THAT(hinted(), testing::IsSupersetOf({"1-05", "1-06"}));
    EXPECT_EQ(Game.Get<QuestHints>().For(nullptr), (QuestHint{TutorialObject::Quest, TutorialArrowSide::Bottom}));
}

TEST_F(QuestHelper, TheFreeChestIsHintedAt) {
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    EXPECT_EQ(Game.Get<QuestHints>().For(Quests().AllTasks().at(3)),
        (QuestHint{TutorialObject::ShopButton, TutorialArrowSide::Top}));
}

TEST_F(QuestHelper, WithAFullWarehouseTheOrderThatWaitsGoesFirst) {
    Quests().SetFollowedTask(Quests().AllTasks()[1]); // traps
    const auto hint = [&] { return Game.Get<QuestHints>().For(Quests().GetFollowedTask())->Anchor; };
    const auto* goods = Game.Get<IDbContext>().Get<ProductionResourceDefinition>(DbEntityId("Shredded"));
    GetStorage(Game.Mission(), DbEntityId("Warehouse@0"))->Set<CStoredResources>(Units(1000, goods));
    EXPECT_EQ(hint(), TutorialObject::Quest);
    Game.Mission().SetFlag<CSkipOrderTimeout>(true);
    Game.RunUntil([&] { return hint() == TutorialObject::DealsButton; });

    Game.Get<GameTagsModel>().Set(GameTags::Visibility::Orders, false);
    EXPECT_EQ(hint(), TutorialObject::Quest) << "before its lesson there is no such button";
}

TEST_F(QuestHelper, OnTheThirdIslandAWaitingOrderIsHintedAtAfterTwelveSeconds) {
    Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    Game.Run(1);
    Quests().SetFollowedTask(Quests().AllTasks()[1]); // cogs
    const auto hint = [&] { return Game.Get<QuestHints>().For(Quests().GetFollowedTask()); };
    EXPECT_EQ(hint(), std::nullopt) << "there is nothing to sell";

    const auto* goods = Game.Get<IDbContext>().Get<ProductionResourceDefinition>(DbEntityId("Shredded"));
    GetStorage(Game.Mission(), DbEntityId("Warehouse@0"))->Set<CStoredResources>(Units(40, goods)); // full
    Game.Mission().SetFlag<CSkipOrderTimeout>(true);
    Game.RunUntil([&] { return hint().has_value(); });
    EXPECT_EQ(hint(), (QuestHint{TutorialObject::DealsButton, TutorialArrowSide::Top}));
    TouchTheSea();
    Game.Run(11.5);
    EXPECT_FALSE(IsArrowShown());
    Game.Run(1);
    EXPECT_TRUE(IsArrowShown());
}

TEST_F(QuestHelper, WithNoQuestLeftThePanelPointsAtTheMapAndOnlyAnIslandToSailToBringsAHint) {
    for (const int island : {2, Shipped::LastIsland}) {
        Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(std::to_string(island))));
        Game.Run(1);
        Quests().FinishAllTasks();
        for (const bool isRestarted : {false, true}) {
            if (isRestarted) Game.Restart();
            Game.Get<GameTagsModel>().Set(GameTags::Visibility::QuestPanel, isRestarted);
            Game.TapSoon("_btNextLevel");
            Game.RunUntil([&] { return IsArrowShown(); }, 2);
            TouchTheSea();
            EXPECT_EQ(Game.Get<QuestHints>().For(Quests().GetFollowedTask()).has_value(), island < Shipped::LastIsland);
        }
    }
}

TEST_F(QuestHelper, LeavesTheArrowToARunningStepOfTheTutorial) {
    Game.Get<GameContext>().SetFlag<CActiveTutorialStep>(true);
    Quests().CompleteTask(DbEntityId("1-01"));
    Game.Run(21);
    EXPECT_FALSE(IsArrowShown());
    Game.RunUntil(Game.Get<GuideRunner>().RunAsync(
        std::make_shared<ShowArrowAction>(TutorialObject::MapButton, TutorialArrowSide::Top)));
    Game.TapSoon("MainView/../Quests/Button");
    Game.Run(1);
    EXPECT_TRUE(IsArrowShown());
}

TEST_F(QuestHelper, TheJournalAndThePanelLeadToThePlace) {
    Game.TapSoon("MainView/../Quests/Button");
    Game.TapSoon("Cards/Second/../_buttonHelper"); // traps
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

TEST_F(QuestHelper, TheWayOfEveryQuestSoonGivesTheScreenBack) {
    for (const int number : Shipped::Islands) {
        const std::string island = std::to_string(number);
        if (island != "1") Game.RunUntil(Game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId(island)));
        Game.Run(1);
        Game.RunUntil(
            Game.Get<FinanceProcessor>().ProcessAsync(GameResourceReward::Soft(1e15), false, {.NotifyEnabled = false}));
        for (const IQuestTask* quest : Quests().AllTasks()) {
            Helper().ExecuteActionsAsync(quest->HandleQuestViewClick()).Forget();
            Game.Run(2);
            EXPECT_FALSE(IsLocked()) << quest->Id().Id();
            Game.Back();
            Game.Run(0.5);
            EXPECT_TRUE(Game.CanTouch("_btSettings")) << quest->Id().Id();
        }
    }
}

TEST_F(QuestHelper, TheLockLastsExactlyAsLongAsTheLastGuide) {
    const Task<> replaced = Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(5)});
    const Task<> failing = Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(1, true)});
    Game.Run(0.5);
    EXPECT_THROW(Game.RunUntil(replaced), Cancelled);
    EXPECT_TRUE(IsLocked());
    EXPECT_THROW(Game.RunUntil(failing), InvalidOperationError);
    EXPECT_FALSE(IsLocked());

    Helper().ExecuteActionsAsync({}).Forget();
    EXPECT_FALSE(IsLocked());
    Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(5)}).Forget();
    Helper().Stop();
    EXPECT_FALSE(IsLocked());

    Helper().ExecuteActionsAsync({std::make_shared<SlowAction>(5)}).Forget();
    Game.Quit(); // in the middle of it
}

} // namespace
