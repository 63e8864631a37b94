#include "buildings/managers/manager_cards.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "core/types/enums.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "engine/scene/scenes.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/works/slot_formulas.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "harness/players/buyer.h"
#include "quests/quest_game.h"
#include "quests/rules.h"

#include <ranges>

using namespace Client;
using enum QuestTaskStatus;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class QuestList : public testing::Test {
protected:
    QuestList() {
        _game.MakeThird("1-03");
        StartForBuyer(_game, 1);
    }

    std::vector<std::string> Visible() {
        std::vector<std::string> ids;
        for (const IQuestTask* task : _game.Quests().GetVisibleTasks()) ids.push_back(task->Id().Id());
        return ids;
    }
    bool Has(const GameTag& tag) { return _game.Get<GameTagsModel>().Has(tag); }
    template <class T = MissionTaskDefinition> T& Edit(const std::string& id) {
        return const_cast<T&>(*_game.Configs().Get<T>(DbEntityId(id)));
    }
    // What the table of quests says of its task: how much it asks for, and of whom
    BigInt& TargetOf(const std::string& id) { return const_cast<BigInt&>(*Edit(id).FindTarget()); }
    DbEntityId& SubjectOf(const std::string& id, std::string_view member = "Id") {
        auto& task = const_cast<IQuestTaskDefinition&>(*Edit(id).Task);
        const Member* found = Engine::Scenes::Types().Find(typeid(task))->FindMember(member);
        return *static_cast<DbEntityId*>(found->Of(dynamic_cast<void*>(&task)));
    }

    QuestGame _game;
};

} // namespace

TEST_F(QuestList, ThreeShowAndTheNextMovesUp) {
    QuestsController& quests = _game.Quests();
    std::vector<std::string> heard;
    const Subscription watch = quests.QuestChangeStatus.Subscribe([&](IQuestTask& task, QuestTaskStatus status) {
        heard.push_back(Text::Format("{0} {1}", task.Id(), Enums::Name(status)));
    });
    EXPECT_THAT(Visible(), ElementsAre("1-01", "1-02", "1-03"));
    quests.SetFollowedTask(&_game.Quest("1-02"));

    _game.Buy(ChildType::Transporter, "SortingPoint_01"); // out of sight
    EXPECT_FALSE(Has(GameTags::BadgeQuestCompleted));
    _game.Buy(ChildType::GPoint, "Sector_01", 4);
    EXPECT_TRUE(Has(GameTags::BadgeQuestCompleted));
    EXPECT_EQ(_game.Label("1-02"), "3/3");

    _game.Collect("1-02");
    EXPECT_THAT(Visible(), ElementsAre("1-01", "1-03", "1-25"));
    EXPECT_EQ(quests.GetFollowedTask(), &_game.Quest("1-01"));
    EXPECT_FALSE(Has(GameTags::BadgeQuestCompleted));
    EXPECT_THAT(heard, ElementsAre("1-23 Completed", "1-02 Completed", "1-02 Finished"));
    EXPECT_EQ(_game.Model().CompletedTasksCount(), 2);
    const MissionDefinition& island = *_game.Configs().Get<MissionDefinition>(DbEntityId("1"));
    EXPECT_EQ(quests.GetProgressLabel().Text, Text::Format("1/{0}", island.QuestsToNextLevel));

    for (const char* id : {"1-01", "1-25"}) _game.Collect(id);
    EXPECT_TRUE(Has(GameTags::BadgeQuestCompleted));
    EXPECT_FALSE(quests.MissionCompleted());

    quests.FinishAllTasks();
    EXPECT_TRUE(quests.MissionCompleted());
    EXPECT_THAT(quests.AllTasks(), testing::IsEmpty());
    EXPECT_EQ(quests.GetFollowedTask()->Status(), Finished);
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), std::ssize(island.Quests));
}

TEST_F(QuestList, TheNextIslandHasItsOwn) {
    _game.Collect("1-01");
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    std::vector<std::string> first;
    for (const MissionTaskDefinition* quest : Edit<MissionDefinition>("2").Quests | std::views::take(3))
        first.push_back(quest->Id.Id());
    EXPECT_EQ(Visible(), first);
    EXPECT_EQ(_game.Model().FinishedTasksCount(), 0);
}

TEST_F(QuestList, WhatIsCompletedIsPaidWhenThePlayerSails) {
    _game.Open("Shredder_01");
    _game.Upgrade(BuildingUpgradeType::Income, "Shredder_01", _game.Target("1-01"));
    ASSERT_EQ(_game.Status("1-01"), Completed);
    const BigInt cogs = _game.Amount(GameResourceId::UpgradeCurrency);
    _game.Quests().PayBeforeSailing();
    EXPECT_EQ(_game.Status("1-01"), Finished);
    EXPECT_GT(_game.Amount(GameResourceId::UpgradeCurrency), cogs);
    EXPECT_THAT(Visible(), ElementsAre("1-02", "1-03", "1-25"));
}

TEST_F(QuestList, TheLimitOnlyGrowsAndStrangeIdsAreLogged) {
    for (const int limit : {2, 4, 3}) _game.Quests().SetMaxVisibleQuestsNum(limit);
    EXPECT_EQ(_game.Quests().MaxVisibleQuestsNum(), 3);
    EXPECT_EQ(_game.Status("2-01"), Finished);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("less than it was"), HasSubstr("more than 3"),
                                        HasSubstr("There is no quest with ID: 2-01")));
}

TEST_F(QuestList, AChestPaysItsSecondsOfIncomeAndABrokenOneChangesNothing) {
    const auto seconds = std::make_shared<IncomeTimeChestConditional>();
    seconds->Value1 = seconds->Value2 = 60;
    Edit<ChestDefinition>("chest_large").Conditionals = {seconds};
    Edit("1-01").Reward = std::make_shared<ChestReward>(DbEntityId("chest_large"));
    EXPECT_THROW(_game.Collect("1-01"), OutOfRangeError); // the rule has no mode
    EXPECT_FALSE(Has(GameTags::DisableSaving));
    _game.Open("Shredder_01");
    EXPECT_EQ(_game.Label("1-01"), "1/10");

    seconds->Mode = RandomGeneratorMode::MinMax;
    _game.Mission().Set<CSummaryIncomePerSecIgnoreBonus>(2.5);
    _game.Get<GameTagsModel>().Set(GameTags::DisableSaving, true);
    const BigInt before = _game.Amount(GameResourceId::SoftCurrency);
    _game.Collect("1-01");
    EXPECT_EQ(_game.Amount(GameResourceId::SoftCurrency) - before, 150);
    EXPECT_TRUE(Has(GameTags::DisableSaving));
}

TEST_F(QuestList, LoadingGoesByTheDefinitionsAsTheyAreNow) {
    const auto saved = std::make_shared<QuestStorage>();
    const auto add = [&](const std::string& id, int progress, QuestTaskStatus status) {
        saved->QuestItemsList.push_back({.Id = DbEntityId(id), .CurrentValue = progress, .Status = status});
    };
    add("1-99", 1, Process);
    add(_game.Configs().Get<MissionDefinition>(DbEntityId("1"))->Quests.back()->Id.Id(), 0, Finished);
    add("1-01", 9, Completed);
    add("1-02", 3, Process);
    add("1-03", 0, Completed); // it has no target
    add("1-04", 7, Inactive);
    add("1-98", 1, Process);
    Edit("1-25").FormerId = DbEntityId("1-98");
    saved->MaxVisibleTaskCount = 1;

    QuestsModel model(_game.Get<CoreModel>());
    saved->SegmentId = DbEntityId("2");
    EXPECT_FALSE(model.Load(saved));
    saved->SegmentId = DbEntityId("1");
    EXPECT_TRUE(model.Load(saved));
    const std::shared_ptr<QuestStorage> again = model.Save();
    model.SetTaskStatus(DbEntityId("1-05"), Process);

    std::vector<QuestTaskStatus> statuses;
    for (const QuestItemStorage& quest : again->QuestItemsList) statuses.push_back(quest.Status);
    statuses.resize(5); // no later one was saved but the last
    EXPECT_THAT(statuses, ElementsAre(Process, Completed, Completed, Process, Inactive));
    EXPECT_EQ(model.GetTaskCurrentValue(DbEntityId("1-25")), 1);
    EXPECT_EQ(again->QuestItemsList.back().Status, Finished);
    EXPECT_EQ(again->MaxVisibleTaskCount, 3);
}

TEST_F(QuestList, TheRulesFindQuestsThatAreDoneAtOnceOrNeverAndPoorRewards) {
    TargetOf("1-01") = 1000;
    TargetOf("1-02") = 0;
    TargetOf("1-06") = 1000;
    TargetOf("2-01") = 3;
    TargetOf("2-03") = 2;
    SubjectOf("1-03") = DbEntityId("Sector_01");
    SubjectOf("1-05") = DbEntityId("Press_01");
    SubjectOf("1-07") = DbEntityId("Moulding");
    SubjectOf("2-46", "ManagerId") = DbEntityId("Neva");
    Edit("2-15").Reward = std::make_shared<ManagersCardReward>(DbEntityId("Wren"), 3);
    Edit("2-28").Reward = GameResourceReward::Soft(100);
    Edit("3-03").MissionId = DbEntityId("2");
    Edit("1-32").Reward = Edit("1-02").Reward;
    const auto& quests = Edit<MissionDefinition>("1").Quests;
    for (const MissionTaskDefinition* last : quests | std::views::drop(quests.size() - 3))
        Edit(last->Id.Id()).Reward = Edit("1-02").Reward;
    TargetOf("3-04") = 1000;
    TargetOf("3-07") = 1'000'000;

    const std::string mostRoom = std::to_string(GetWarehouseMaxLevel(*GetBuildingSlotDef(_game.Slot("Warehouse"))));
    std::vector<std::string> faults;
    CheckQuests(_game.Configs(), faults);
    EXPECT_THAT(faults,
        ElementsAre(HasSubstr("does not get beyond"), HasSubstr("1 or more"), HasSubstr("wrong kind of slot"),
            HasSubstr("ends at " + mostRoom), HasSubstr("wrong kind of slot"), HasSubstr("building 'Moulding'"),
            HasSubstr("'2-15': No window"), HasSubstr("'2-28': No window"), HasSubstr("ends at 2"),
            HasSubstr("no manager 'Neva'"), HasSubstr("ends at 1"), HasSubstr("'3-04': The other quests' cards"),
            HasSubstr("'3-07': With the other quests' cards"), HasSubstr("like '2-01'"), HasSubstr("Pays the same"),
            HasSubstr("cards of 'Marit', and the first two gates take")));
}

TEST_F(QuestList, ABuyerOfTheCheapestThingFinishesThoseOfTheFirstIsland) {
    Buyer buyer;
    for (int second = 0; second < 90 * 60 && !Visible().empty(); ++second) {
        buyer.BuyCheapest();
        buyer.Hire();
        buyer.ServeOrder(TradeOrderType::Manual, TradeOrderSize::Big);
        for (const std::string& id : Visible())
            if (_game.Status(id) == Completed) _game.Collect(id);
        _game.Frames().Run(10, 0.1);
    }
    EXPECT_THAT(Visible(), testing::IsEmpty());
}
