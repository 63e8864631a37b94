#include "activities/activities_controller.h"
#include "activities/count_activities_scores_update_action.h"
#include "activities/rules.h"
#include "activities/wind_adviser.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/production_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/ads/components.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/components/timer.h"
#include "framework/helpers/math_extensions.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "harness/works_game.h"
#include "orders/components.h"

#include <gmock/gmock.h>

using namespace Client;
using enum BuildingUpgradeType;

namespace {

class Wind : public testing::Test {
protected:
    Wind() {
        _game.Start();
        _game.Give(GameResourceId::SoftCurrency, 1'000'000'000);
    }

    BuildingUpgradeProcessor& Shop() { return _game.Get<BuildingUpgradeProcessor>(); }
    const IDbContext& Configs() { return _game.Get<const IDbContext>(); }
    void Watch() { _game.Get<ActivitiesController>().Start(); }

    // These answer how much wind has come since the last look.
    std::int64_t Risen() {
        _game.Run(0.05);
        const std::int64_t now = _game.Get<FinanceModel>().Get(GameResourceId::ActivityCurrency).ToInt64();
        return now - std::exchange(_seen, now);
    }
    std::int64_t Buy(BuildingUpgradeType type, const std::string& slot, int count = 1) {
        for (int i = 0; i < count; ++i) Shop().BuyUpgrade(type, _game.Slot(slot));
        return Risen();
    }
    std::int64_t Finish(TradeOrderType type) {
        TradeOrderDefinition kind;
        kind.OrderType = type;
        Entity& order = _game.Mission().CreateEntity();
        order.Set<CTradeOrder>(&kind);
        order.Add<CRequestOrderProcessReward>();
        order.Destroy();
        return Risen();
    }
    std::int64_t Refund() {
        _game.RunUntil(CountActivitiesScoresUpdateAction().ExecuteAsync(CountActivitiesScoresUpdateActionDef(), {}));
        return Risen();
    }

    WorksGame _game;
    std::int64_t _seen = 0;
};

} // namespace

TEST_F(Wind, EachKindOfProgressRaisesItsOwn) {
    Watch();
    EXPECT_EQ(Risen(), 0);
    Shop().OpenBuilding(_game.Slot("Shredder_01"));
    EXPECT_EQ(Risen(), 15);
    Shop().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    EXPECT_EQ(Risen(), 5);

    EXPECT_EQ(Buy(Income, "Shredder_01", 8), 8);
    EXPECT_EQ(Buy(Income, "Shredder_01"), 1 + 5);
    ManagersController::UpgradeManager(_game.Manager("Wren"), false, 2); // for the gates
    EXPECT_EQ(Risen(), 20);
    EXPECT_EQ(Buy(Income, "Shredder_01", 15), 15 + 15);
    EXPECT_EQ(Buy(Income, "Shredder_01", 30), 30 + 30);
    EXPECT_EQ(Buy(Time, "Shredder_01"), 1);
    EXPECT_EQ(Buy(Income, "Sector_01"), 0);
    EXPECT_EQ(Buy(Time, "Sector_01"), 1);
    EXPECT_EQ(Buy(WarehouseCapacity, "Warehouse"), 2);
    EXPECT_EQ(Buy(TransporterUpgrade, "Boats"), 0);

    for (const int wind : {20, 0}) { // there is no level after the last
        ManagersController::UpgradeManager(_game.Manager("Wren"), false, 100);
        EXPECT_EQ(Risen(), wind);
    }
    EXPECT_EQ(Finish(TradeOrderType::Manual), 100);
    EXPECT_EQ(Finish(TradeOrderType::Special), 100);
    EXPECT_EQ(Finish(TradeOrderType::Auto), 0);

    _game.Run(30);
    _game.Restart();
    Watch();
    EXPECT_EQ(Risen(), 0);
}

TEST_F(Wind, ItRisesOnTheLastIslandTooUnlessItsKindIsOff) {
    _game.Island = 3;
    _game.Restart();
    Configs().Unique<ActivityDefinition>()->Activity.front()->IsActivityOn = false;
    Watch();
    Shop().OpenBuilding(_game.Slot("Shredder_01"));
    EXPECT_EQ(Risen(), 0);
    EXPECT_EQ(Buy(Income, "Shredder_01"), 1);
}

TEST_F(Wind, ARefundEstimatesWhatHasBeenBuiltAndNeverTakesAway) {
    EXPECT_EQ(Refund(), 0);

    for (const char* slot : {"Shredder_01", "Press_01"}) Shop().OpenBuilding(_game.Slot(slot));
    _game.Slot("Shredder_01").Set<CLevelIncome>(60); // beyond its last step
    _game.Slot("Press_01").Set<CLevelIncome>(11);
    _game.Slot("Warehouse").Set<CLevelWarehouseCapacity>(3);
    _game.Slot("Sector_01").Set<CLevelIncome>(5); // the two rise together, and count once
    _game.Slot("Sector_01").Set<CLevelTime>(5);
    EXPECT_EQ(Refund(), 15 + (59 + 5 + 15 + 30) + (10 + 5) + 2 * 2 + 4 * 1);
}

// Whoever follows the advice gets what it names each time, until all is bought.
TEST_F(Wind, TheAdviceNamesWhatComesAndEnds) {
    Watch();
    _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, ToBigInteger(1e40));
    _game.Give(GameResourceId::UpgradeCurrency, 1'000'000);
    for (Entity& manager : _game.Mission().AllOf<CManager>()) manager.Set<CCardCount>(10'000);
    const auto follow = [this](const WindStep& step) {
        Entity& subject = *step.Place.Subject;
        if (subject.Has<CManager>())
            ManagersController::UpgradeManager(subject, false, 1);
        else if (!subject.Has<COpened>())
            Shop().OpenBuilding(subject);
        else if (step.Name.ends_with("more traps"))
            while (GetChildToBuy(ChildType::GPoint, subject)) Shop().PurchaseCheapestChild(ChildType::GPoint, subject);
        else if (step.Name.find("speed") != std::string::npos || subject.Has<CBuildingSectorType>())
            for (int i = 0; i < 200; ++i) Shop().BuyUpgrade(Time, subject);
        else
            for (int i = 0; i < 200; ++i) Shop().BuyUpgrade(GetMainUpgradeType(subject), subject);
        return Risen();
    };
    int steps = 0;
    while (const auto step = _game.Get<WindAdviser>().FindBest()) {
        ASSERT_EQ(follow(*step), step->Wind) << step->Name;
        ASSERT_LT(++steps, 200);
    }
    for (const Entity& building : _game.Mission().AllOf<CBuildingProdType>()) {
        EXPECT_TRUE(building.Has<COpened>());
        EXPECT_FALSE(HasNextLevel(Income, building) || HasNextLevel(Time, building));
    }
}

TEST_F(Wind, TheAdviceKeepsToWhatAMinutePaysForAndToOrdersThatWait) {
    const auto advice = [this] { return _game.Get<WindAdviser>().FindBest().value_or(WindStep()).Name; };
    Entity& shredder = _game.Slot("Shredder_01");
    Shop().OpenBuilding(shredder);
    shredder.Set<CLevelIncome>(15); // the next one waits for its manager
    Entity& field = _game.Slot("Sector_01");
    while (GetChildToBuy(ChildType::GPoint, field)) Shop().PurchaseCheapestChild(ChildType::GPoint, field);
    _game.Run(0.1);
    const auto setCoins = [this](int coins) { _game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, coins); };
    const int press = static_cast<int>(CostOf(_game.Slot("Press_01").GetValue<CPurchasePrice>()).ToInt64());
    const int minute = static_cast<int>(_game.Mission().GetValue<CSummaryIncomePerSec>() * 60);
    setCoins(press - minute - 1);
    EXPECT_NE(advice(), "Build: Baling press");
    setCoins(press - minute + 1);
    EXPECT_EQ(advice(), "Build: Baling press");

    TradeOrderDefinition kind;
    kind.OrderType = TradeOrderType::Manual;
    Entity& order = _game.Mission().CreateEntity();
    order.Set<CTradeOrder>(&kind);
    order.Set<CTradeOrderState>(TradeOrderState::NotStarted);
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Orders, false);
    EXPECT_EQ(advice(), "Build: Baling press") << "orders have not been introduced";
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Orders, true);
    EXPECT_EQ(advice(), "An order for the ship");
    order.Set<CTradeOrderState>(TradeOrderState::Collecting);
    EXPECT_EQ(advice(), "Build: Baling press");
    order.Set<CTradeOrderState>(TradeOrderState::Cooldown);
    setCoins(0);
    AddTimer(order, 40);
    EXPECT_EQ(advice(), "The next order");

    kind.OrderType = TradeOrderType::Special;
    EXPECT_NE(advice(), "The next order") << "it is ten minutes away";
    order.Set<CTradeOrderState>(TradeOrderState::NotStarted);
    EXPECT_EQ(advice(), "A rush order, for a video");
    _game.Mission().Add<CNoAdsPurchased>();
    EXPECT_EQ(advice(), "An order for the ship");
    order.Destroy();
}

TEST_F(Wind, TheRulesFindASailThatNeverFills) {
    const_cast<MissionDefinition*>(Configs().Get<MissionDefinition>(DbEntityId("2")))->NextMissionPrice =
        std::make_shared<GameResourcePrice>(GameResourceId::ActivityCurrency, 4000);
    Configs().Unique<ActivityDefinition>()->Activity.front()->AdditionalScoresId = DbEntityId("Lost");
    std::vector<std::string> faults;
    CheckActivities(Configs(), faults);
    EXPECT_THAT(faults, testing::ElementsAre(testing::HasSubstr("'Lost'"), testing::HasSubstr("has to raise 3000")));
}
