#include "buildings/managers/manager_cards.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "core/types/enums.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "harness/players/buyer.h"
#include "harness/shortcuts/own_quests.h"
#include "quests/floor.h"
#include "quests/quest_game.h"

using namespace Client;
using enum QuestTaskStatus;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using testing::UnorderedElementsAreArray;

namespace {

nlohmann::ordered_json Target(int value) { return {{"targetValue", value}}; }
nlohmann::ordered_json Target(const std::string& slot, int value) { return {{"id", slot}, {"targetValue", value}}; }

class QuestList : public testing::Test {
protected:
    QuestList() {
        SetQuests(_game, {{"1-01", "UpgradeBuilding", Target("Shredder_01", 10)}, {"1-02", "OpenTraps", Target(3)},
                             {"1-03", "OpenBuilding", {{"id", "Press_01"}}}, {"1-04", "OpenTraps", Target(6)},
                             {"1-05", "OpenVehicles", Target("SortingPoint_01", 2)},
                             {"1-06", "CompleteOrders", Target(1)}, {"2-01", "OpenTraps", Target(3)}});
        StartForBuyer(_game, 1);
    }

    std::vector<std::string> Visible() {
        std::vector<std::string> ids;
        for (const IQuestTask* task : _game.Quests().GetVisibleTasks()) ids.push_back(task->Id().Id());
        return ids;
    }
    bool Has(const GameTag& tag) { return _game.Get<GameTagsModel>().Has(tag); }

    QuestGame _game;
};

template <class T = MissionTaskDefinition> T& Edit(QuestGame& game, const std::string& id) {
    return const_cast<T&>(*game.Configs().Get<T>(DbEntityId(id)));
}

std::vector<std::string> FaultsOf(QuestGame& game, const std::string& table) {
    std::vector<std::string> faults;
    CheckQuests(game.Configs(), faults);
    std::erase_if(faults, [&](const std::string& fault) { return !fault.starts_with(table); });
    return faults;
}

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
    EXPECT_THAT(Visible(), ElementsAre("1-01", "1-03", "1-04"));
    EXPECT_EQ(quests.GetFollowedTask(), &_game.Quest("1-01"));
    EXPECT_FALSE(Has(GameTags::BadgeQuestCompleted));
    EXPECT_THAT(heard, ElementsAre("1-05 Completed", "1-02 Completed", "1-02 Finished"));
    EXPECT_EQ(_game.Model().CompletedTasksCount(), 2);
    const MissionDefinition& island = *_game.Configs().Get<MissionDefinition>(DbEntityId("1"));
    EXPECT_EQ(quests.GetProgressLabel().Text, Text::Format("1/{0}", island.QuestsToNextLevel));

    for (const char* id : {"1-01", "1-04"}) _game.Collect(id);
    EXPECT_TRUE(Has(GameTags::BadgeQuestCompleted));
    EXPECT_FALSE(quests.MissionCompleted());

    quests.FinishAllTasks();
    EXPECT_TRUE(quests.MissionCompleted());
    EXPECT_THAT(quests.AllTasks(), IsEmpty());
    EXPECT_EQ(quests.GetFollowedTask()->Status(), Finished);
    EXPECT_EQ(_game.Amount(GameResourceId::Scores), std::ssize(island.Quests));
}

TEST_F(QuestList, TheNextIslandHasItsOwn) {
    _game.Collect("1-01");
    _game.RunUntil(_game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")));
    EXPECT_THAT(Visible(), ElementsAre("2-01"));
    EXPECT_EQ(_game.Model().FinishedTasksCount(), 0);
}

TEST_F(QuestList, WhatIsCompletedIsPaidWhenThePlayerSails) {
    _game.Open("Shredder_01");
    _game.Upgrade(BuildingUpgradeType::Income, "Shredder_01", 9);
    ASSERT_EQ(_game.Status("1-01"), Completed);
    const BigInt cogs = _game.Amount(GameResourceId::UpgradeCurrency);
    _game.Quests().PayBeforeSailing();
    EXPECT_EQ(_game.Status("1-01"), Finished);
    EXPECT_GT(_game.Amount(GameResourceId::UpgradeCurrency), cogs);
    EXPECT_THAT(Visible(), ElementsAre("1-02", "1-03", "1-04"));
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
    Edit<ChestDefinition>(_game, "chest_large").Conditionals = {seconds};
    Edit(_game, "1-01").Reward = std::make_shared<ChestReward>(DbEntityId("chest_large"));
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
    add("1-06", 0, Finished);
    add("1-01", 9, Completed);
    add("1-02", 3, Process);
    add("1-03", 0, Completed); // it has no target
    add("1-05", 7, Inactive);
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
    EXPECT_THAT(statuses, ElementsAre(Process, Completed, Completed, Inactive, Inactive, Finished));
    EXPECT_EQ(again->MaxVisibleTaskCount, 3);
}

TEST(QuestRules, FindWhatIsDoneAtOnceOrNeverAndPoorRewards) {
    const nlohmann::ordered_json cards = {{"$type", "ManagersCardReward"}, {"id", "Wren"}, {"amount", 3}};
    const nlohmann::ordered_json coins = {{"$type", "GameResourceReward"}, {"id", "SoftCurrency"}, {"amount", 100}};
    const std::pair<OwnQuest, std::string> cases[] = {
        {{"2-01", "UpgradeBuilding", Target("Shredder_01", 1000)}, "'Shredder_01' does not get beyond"},
        {{"2-02", "OpenTraps", Target(0)}, "The target must be 1 or more"},
        {{"2-03", "OpenTraps", Target(1)}, "Pays the same as the two before it"},
        {{"2-04", "OpenBuilding", {{"id", "Sector_01"}}}, "'Sector_01' is the wrong kind of slot"},
        {{"2-05", "OpenVehicles", Target("Press_01", 1)}, "'Press_01' is the wrong kind of slot"},
        {{"2-06", "EarnedPerBuildings", Target("Workshop", 1)}, "The mission has no production building 'Workshop'"},
        {{"2-07", "OpenSectors", Target(1000)}, "Here the count ends at"},
        {{"2-08", "UpgradeWarehouseCapacity", Target(1000)}, "Here the count ends at"},
        {{"2-09", "OpenFreeChest", Target(2)}, "Here the count ends at 1"},
        {{"2-10", "UpgradeManager", {{"managerId", "Neva"}, {"targetValue", 1}}}, "The mission has no manager 'Neva'"},
        {{"2-11", "UpgradeAllManagers", Target(1000)}, "The other quests' cards bring"},
        {{"2-12", "SpentUpgrade", Target(1'000'000)}, "With the other quests' cards"},
        {{"2-13", "OpenTraps", Target(1), cards}, "No window tells of its reward"},
        {{"2-14", "OpenTraps", Target(1), coins}, "No window tells of its reward"},
        {{"2-x", "OpenTraps", Target(1)}, "The id must be like '2-01'"},
    };
    std::vector<OwnQuest> quests;
    std::vector<testing::Matcher<std::string>> expected;
    for (const auto& [quest, fault] : cases) {
        quests.push_back(quest);
        expected.push_back(HasSubstr("'" + quest.Id + "': " + fault));
    }
    QuestGame game;
    SetQuests(game, quests);
    game.Start();

    EXPECT_THAT(FaultsOf(game, "MissionTaskDefinition"), UnorderedElementsAreArray(expected));
    EXPECT_THAT(FaultsOf(game, "MissionDefinition"),
        Contains(HasSubstr("bring 0 cards of 'Marit', and the first two gates take")));
}

TEST(QuestRules, FindWhatWaitsAtAGateForCardsThatMayNeverCome) {
    QuestGame game;
    SetQuests(game,
        {{"2-01", "UpgradeBuilding", Target("Press_01", 41)}, {"2-02", "UpgradeBuildingTime", Target("Press_01", 6)},
            {"2-03", "UpgradeAllBuildings", Target(1)}, {"2-04", "OpenTraps", Target(1)}});
    game.Start();

    // Only the Baling press has gates, for which Bram needs thirty cards. The third quest asks for all levels but some
    // that lie behind his gate.
    for (ManagerLevelDefinition& level : Edit<ManagerDefinition>(game, "Bram").Levels) level.RequiredCards = 10;
    auto& quests = Edit<MissionDefinition>(game, "2").Quests;
    BigInt& allLevels = const_cast<BigInt&>(*quests[2]->FindTarget());
    for (const MissionSlotDefinition& slot : Edit<MissionDefinition>(game, "2").Slots) {
        BuildingDefinition& building = Edit<BuildingDefinition>(game, slot.Building()->Id.Id());
        const bool isPress = building.Id == "Press";
        building.IncomeConstraintSteps.clear();
        building.TimeConstraintSteps.clear();
        if (isPress) building.IncomeConstraintSteps = {{{40}, {}, 3}};
        if (isPress) building.TimeConstraintSteps = {{{5}, {}, 3}};
        if (building.Type == BuildingType::Production) allLevels += isPress ? 40 : slot.MaxUpgradedIncomeLevel;
    }
    const auto faultsWhen = [&](int cardsOfFirst, int cardsOfLast) {
        for (const auto& [id, cards] : {std::pair("2-01", cardsOfFirst), std::pair("2-04", cardsOfLast)}) {
            const auto pack = std::make_shared<PackReward>();
            pack->Rewards = {std::make_shared<ManagersCardReward>(DbEntityId("Bram"), cards)};
            Edit(game, id).Reward = pack;
        }
        return FaultsOf(game, "MissionTaskDefinition");
    };
    const std::string missing = "needs 30 cards of 'Bram', and the quests that can be done first bring ";
    EXPECT_THAT(faultsWhen(10, 20),
        ElementsAre(AllOf(HasSubstr("'2-01': 'Press_01' does not get beyond 40"), HasSubstr(missing + "20"))));
    EXPECT_THAT(faultsWhen(0, 29), UnorderedElementsAre(HasSubstr("'2-01': 'Press_01' does not get beyond 40"),
                                       HasSubstr("'2-02': 'Press_01' does not get beyond 5"),
                                       AllOf(HasSubstr("'2-03': Here the count ends at"), HasSubstr(missing + "29"))));

    // All three show, and the cards are behind them.
    EXPECT_THAT(faultsWhen(0, 30), ElementsAre(HasSubstr("'2-01': Waits for cards, like all that show with it")));
    std::swap(quests[2], quests[3]);
    EXPECT_THAT(faultsWhen(0, 30), IsEmpty());
}

TEST(Quests, OfTheFirstIslandAreAllDoneByABuyerOfTheCheapestThing) {
    QuestGame game;
    StartForBuyer(game, 1);
    Buyer buyer;
    const double longest = 50 * game.OrderPause(); // it is orders that bring the cogs for the last of them
    for (int second = 0; second < longest && !game.Quests().AllTasks().empty(); ++second) {
        // As with bonuses: the last quests are for those who take them.
        game.Give(GameResourceId::SoftCurrency, std::llround(game.Mission().GetValue<CSummaryIncomePerSec>() * 10));
        while (buyer.BuyCheapest()) {
        }
        buyer.Hire();
        buyer.ServeOrder(TradeOrderType::Manual, TradeOrderSize::Big);
        for (const IQuestTask* task : game.Quests().GetVisibleTasks())
            if (task->Status() == Completed) game.Collect(task->Id().Id());
        game.Frames().Run(10, 0.1);
    }
    EXPECT_THAT(game.Quests().AllTasks(), IsEmpty());
}
