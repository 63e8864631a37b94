/*
 * Checks how much activity currency the game's progress brings, both as it happens and when it is
 * estimated afterwards. The fixture runs a whole game with enough soft currency to buy upgrades.
 * Its helpers cause one kind of progress, run a short stretch of the game and answer the rise
 * since the last look, so each expectation covers just the step before it. Live scoring needs
 * Watch first; Refund works without it.
 */
#include "activities/activities_controller.h"
#include "activities/activity_kinds.h"
#include "activities/count_activities_scores_update_action.h"
#include "activities/floor.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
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
        // Stores the new total as it subtracts the old one, so a rise is answered once.
        return now - std::exchange(_seen, now);
    }
    std::int64_t Buy(BuildingUpgradeType type, const std::string& slot, int count = 1) {
        for (int i = 0; i < count; ++i) Shop().BuyUpgrade(type, _game.Slot(slot));
        return Risen();
    }
    std::int64_t Finish(TradeOrderType type) {
        TradeOrderDefinition kind;
        // The order gets a pointer to this local, which lives until Risen has run its frames.
        kind.OrderType = type;
        Entity& order = _game.Mission().CreateEntity();
        order.Set<CTradeOrder>(&kind);
        order.Add<CRequestOrderProcessReward>();
        order.Destroy();
        return Risen();
    }
    template <class Kind> int ScoreOf() {
        // Expected order scores come from the configuration, so a change of balance doesn't break
        // the test; a kind that is missing there gives 0.
        for (const auto& activity : Configs().Unique<ActivityDefinition>()->Activity)
            if (dynamic_cast<const Kind*>(&*activity)) return activity->ActivityScore;
        return 0;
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

    // A level brings 1. Eight purchases lead from level 1 to 9, and the ninth reaches level 10,
    // where a step adds 5. The next 15 lead to 25 and add a step of 15, the next 30 to 55 and one
    // of 30.
    EXPECT_EQ(Buy(Income, "Shredder_01", 8), 8);
    EXPECT_EQ(Buy(Income, "Shredder_01"), 1 + 5);
    ManagersController::UpgradeManager(_game.Manager("Wren"), false, 2); // for the gates
    EXPECT_EQ(Risen(), 20);
    EXPECT_EQ(Buy(Income, "Shredder_01", 15), 15 + 15);
    EXPECT_EQ(Buy(Income, "Shredder_01", 30), 30 + 30);
    EXPECT_EQ(Buy(Time, "Shredder_01"), 1);
    // A sector's two levels rise together, so only the Time purchase scores.
    EXPECT_EQ(Buy(Income, "Sector_01"), 0);
    EXPECT_EQ(Buy(Time, "Sector_01"), 1);
    EXPECT_EQ(Buy(WarehouseCapacity, "Warehouse"), 1);
    EXPECT_EQ(Buy(TransporterUpgrade, "Boats"), 0);

    // The call with 100 brings the same 20 as the one with 2 above: the score is for the upgrade,
    // not for its size. The second round finds nothing left to raise and brings 0.
    for (const int wind : {20, 0}) { // there is no level after the last
        ManagersController::UpgradeManager(_game.Manager("Wren"), false, 100);
        EXPECT_EQ(Risen(), wind);
    }
    EXPECT_EQ(Finish(TradeOrderType::Manual), ScoreOf<CompleteManualOrderActivityDefinition>());
    EXPECT_EQ(Finish(TradeOrderType::Special), ScoreOf<CompleteSpecialOrderActivityDefinition>());
    EXPECT_EQ(Finish(TradeOrderType::Auto), 0);

    _game.Run(30);
    _game.Restart();
    Watch();
    // _seen outlives the restart, so 0 means that the saved total was neither lost nor raised a
    // second time.
    EXPECT_EQ(Risen(), 0);
}

TEST_F(Wind, ItRisesOnTheLastIslandTooUnlessItsKindIsOff) {
    _game.Island = 3;
    _game.Restart();
    // The first activity is the one for opening buildings. Switching it off leaves the others
    // alone, as the purchase below shows.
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
    // Level 60 means 59 levels gained plus all three steps, 109 in all; level 11 means 10 plus the
    // first step. With 15 for opening, 2 for the warehouse and 4 for the sector the sum is 145.
    EXPECT_EQ(Refund(), 15 + (59 + 5 + 15 + 30) + (10 + 5) + 2 * 1 + 4 * 1);
}

TEST_F(Wind, TheRulesFindASailThatNeverFills) {
    // The configuration is handed out as const, so the test casts that away to plant two faults: a
    // price that is too high and an id that doesn't exist. ElementsAre also fixes their order in
    // the report.
    const_cast<MissionDefinition*>(Configs().Get<MissionDefinition>(DbEntityId("2")))->NextMissionPrice =
        std::make_shared<GameResourcePrice>(GameResourceId::ActivityCurrency, 1'000'000);
    Configs().Unique<ActivityDefinition>()->Activity.front()->AdditionalScoresId = DbEntityId("Lost");
    std::vector<std::string> faults;
    CheckActivities(Configs(), faults);
    EXPECT_THAT(faults, testing::ElementsAre(testing::HasSubstr("'Lost'"), testing::HasSubstr("has to raise 750000")));
}
