/*
 * Runs the shredder, the ship and the income sums of a simulated island and checks goods, coins
 * and timers against numbers that can be worked out by hand. The fixture writes its own prices and
 * durations into the definitions before the game loads, opens the shredder and takes a cart out of
 * play. A test then stocks a storage or sets a component, lets game time pass and reads components
 * back. Derived values follow a change only once the game has run, so time has to pass between a
 * change and its check.
 */
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/order_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "game/works/slot_numbers.h"
#include "game/world/mission_definition.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

using namespace Client;

namespace {

// The Shredder is open, and left alone: no trap is set and no cart drives.
class Production : public testing::Test {
protected:
    Production() {
        // Has to be set before Start, because loading runs the hook and the buildings then take
        // the changed numbers. It stays set, so a Restart within a test loads with the same ones.
        _game.BeforeLoading = SetNumbers;
        _game.Start();
        Shredder().Add<COpened>();
        _game.Vehicle("Carts@0").Remove<COpened>();
    }

    // Those that the tests reckon with, whatever the game's own are.
    static void SetNumbers(Container& project) {
        const auto& slots = project.Get<const IDbContext>().Get<MissionDefinition>(DbEntityId("1"))->Slots;
        // Income grows by perLevel for each level above the first: the shredder's 1.5 and 0.45
        // give 1.5 + 4 × 0.45 = 3.3 a second at level 5. The id has to be a slot of mission 1,
        // since the search result is dereferenced directly.
        const auto set = [&](const char* id, float income, float perLevel, float seconds, float perTimeLevel) {
            const auto slot = std::ranges::find(slots, DbEntityId(id), &MissionSlotDefinition::SlotId);
            auto& numbers = const_cast<SlotInitialValuesDefinition&>(*slot->InitialValue);
            numbers.StartValue = income, numbers.UpgradeFactor = perLevel;
            numbers.StartProdTime = seconds, numbers.ProdTimeDecrFactor = perTimeLevel;
        };
        set("Sector_01", 0.42f, 1.15f, 12, 12);
        set("Shredder_01", 1.5f, 0.45f, 6, 0.2f);
        set("Press_01", 6, 1.8f, 8, 0.3f);
        const auto* shredder = project.Get<const IDbContext>().Get<SlotParamsDefinition>(DbEntityId("Shredder_01"));
        const_cast<SlotParamsDefinition*>(shredder)->StorageMaxCapacity = 10;
    }

    Entity& Shredder() { return _game.Slot("Shredder_01"); }
    Entity& Ship() { return _game.Slot("Trade"); }
    void Feed(int units) { _game.Stock("SortingPoint_01@0", "Unsorted", units); }
    std::size_t UnitsIn(const std::string& storage) {
        return _game.Storage(storage).GetValue<CStoredResources>().size();
    }
    void RunUntil(ProductionState state) {
        // The enum type picks the overload: a ProductionState watches the shredder, a TradeState
        // the ship.
        _game.RunUntil([&] { return Shredder().GetValue<CProductionState>() == state; });
    }
    void RunUntil(TradeState state) {
        _game.RunUntil([&] { return Ship().GetValue<CTradeState>() == state; });
    }
    void Settle() { _game.Run(0.05); }
    float SecondsLeft(const Entity& entity) { return entity.GetExisting<CTimer>().Current; }

    // As an accepted order does it.
    void OrderFlakes(int units) {
        // Stocked first, because the order list is filled from what lies in the warehouse. The
        // ship's capacity then becomes the size of the order, counting one unit as weight 1.
        _game.Stock("Warehouse@0", "Shredded", units);
        _game.Vehicle("Gantry@0").Set<COrderList>(_game.Storage("Warehouse@0").GetValue<CStoredResources>());
        _game.Storage("Trade@0").Set<CWeightCapacity>(units);
    }
    void CallTheShip() {
        Entity& order = _game.Mission().CreateEntity();
        // The order has to exist until the ship has set off; after that the ship reaches Idle
        // without it.
        order.Set<CTradeOrderState>(TradeOrderState::NotStarted);
        RunUntil(TradeState::SailingToIdle);
        order.Destroy();
        RunUntil(TradeState::Idle);
    }

    WorksGame _game;
};

} // namespace

TEST_F(Production, ACycleTurnsOneUnitIntoAnotherAndPaysAtItsEnd) {
    _game.Run(5);
    EXPECT_EQ(Shredder().GetValue<CProductionState>(), ProductionState::Idle);

    Feed(1);
    RunUntil(ProductionState::Cycle);
    EXPECT_EQ(UnitsIn("SortingPoint_01@0"), 0);
    EXPECT_EQ(SecondsLeft(Shredder()), 6);
    // Raised in mid-cycle to show that the level at the hand-over counts: 3.3 × 6 s = 19.8, cut
    // down to 19. The level at the start would have paid 9.
    Shredder().Set<CLevelIncome>(5);
    RunUntil(ProductionState::PostCycle);
    EXPECT_EQ(_game.Coins(), 0);

    _game.Run(20);
    EXPECT_EQ(_game.Coins(), 19);
    EXPECT_EQ(Shredder().GetValue<CIncomeVfxSum>(), 19);
    EXPECT_EQ(Shredder().GetValue<CEarnedProduction>(), 1);
    EXPECT_THAT(_game.Storage("Shredder_01@0").GetValue<CStoredResources>(),
        testing::ElementsAre(Shredder().GetValue<COutResource>()));
}

TEST_F(Production, ItWaitsForAFreeUnitAndForRoom) {
    Feed(1);
    _game.Stock("Shredder_01@0", "Shredded", 10);
    // A reserved unit keeps the cycle from starting, but a full output does not. Once the
    // reservation is gone the cycle runs and is then held in PostCycle, unpaid, until one of the
    // ten places is free.
    _game.Storage("SortingPoint_01@0").Add<CReservedForLoad>();
    _game.Run(1);
    EXPECT_EQ(Shredder().GetValue<CProductionState>(), ProductionState::Idle);

    _game.Storage("SortingPoint_01@0").Remove<CReservedForLoad>();
    _game.Run(30);
    EXPECT_EQ(Shredder().GetValue<CProductionState>(), ProductionState::PostCycle);
    EXPECT_EQ(_game.Coins(), 0);

    _game.Storage("Shredder_01@0").Change<CStoredResources>()->Value.pop_back();
    RunUntil(ProductionState::Idle);
    EXPECT_EQ(_game.Coins(), 9);
}

TEST_F(Production, NothingIsMadeOfAUnitThatHasGone) {
    Feed(1);
    // Stops when the shredder is marked for a transfer and then empties the source, so the unit is
    // no longer there to take. The second unit shows that the shredder does not stay stuck on the
    // first.
    _game.RunUntil([&] { return Shredder().Has<CResTransferIsAvailable>(); });
    _game.Storage("SortingPoint_01@0").Change<CStoredResources>()->Value.clear();
    _game.Run(15);
    EXPECT_EQ(_game.Coins(), 0);

    Feed(1);
    _game.Run(15);
    EXPECT_EQ(_game.Coins(), 9);
}

TEST_F(Production, ARestartInAnyPhaseNeitherLosesNorRepeatsAHandOver) {
    Feed(3);
    // Steps of 0.4 s and 1.6 s shift the restarts against the 6 s cycle, so they fall at different
    // points of it. The bound ends the loop if a unit is lost.
    for (int i = 0; i < 50 && Shredder().GetValue<CEarnedProduction>() < 3; ++i) {
        _game.Run(i % 2 == 0 ? 0.4 : 1.6);
        _game.Restart();
    }
    // Time for a repeated hand-over to show: a fourth payment would make 36 coins instead of 27.
    _game.Run(15);
    EXPECT_EQ(UnitsIn("SortingPoint_01@0"), 0);
    EXPECT_EQ(Shredder().GetValue<CEarnedProduction>(), 3);
    EXPECT_EQ(_game.Coins(), 27);
}

TEST_F(Production, TheFirstIslandPaysWhatItsNumbersPromise) {
    // A cycle pays income per second times the starting duration, cut to a whole number: 0.42 × 12
    // = 5.04 gives 5.
    EXPECT_EQ(_game.Slot("Sector_01").GetValue<CIncomePerIteration>(), 5);
    EXPECT_EQ(_game.Slot("Press_01").GetValue<CIncomePerIteration>(), 48);
    // Time levels shorten the cycle, 6 − 10 × 0.2 = 4 s at level 11, but leave its payment at 9.
    for (int level = 1; level <= 11; ++level) {
        Shredder().Set<CLevelTime>(level);
        Settle();
        EXPECT_EQ(Shredder().GetValue<CIncomePerIteration>(), 9) << level;
    }
    EXPECT_FLOAT_EQ(Shredder().GetValue<CCycleProdDurationScaled>(), 4);

    // Level 10 makes 5.55 × 6 = 33.3 a cycle. The managers bring it to 4 and then 12 times that,
    // and the fraction is cut last: cutting first would give 132 and 396.
    Shredder().Set<CLevelIncome>(10);
    _game.Manager("Wren").Set<CManagerLevel>(1);
    Settle();
    EXPECT_EQ(Shredder().GetValue<CIncomePerIteration>(), 133);
    _game.Manager("Dorrit").Set<CManagerLevel>(2);
    Settle();
    EXPECT_EQ(Shredder().GetValue<CIncomePerIteration>(), 399);
}

TEST_F(Production, BonusesMultiplyButExtraIncomeTakesTheLaddersPlace) {
    GameContext& mission = _game.Mission();
    const auto factor = [&] {
        Settle();
        return Shredder().GetValue<CIncomePerSec>() / Shredder().GetValue<CIncomePerSecIgnoreAllBonuses>();
    };
    ProductionBonusDefinition step;
    step.Multiplier = 4;
    mission.Set<CProductionBonus>(&step);
    AddTimer(*mission.GetSingleEntity<CProductionBonus>(), 900);
    EXPECT_EQ(factor(), 4);
    mission.Add<CDoubleIncomePurchased>();
    EXPECT_EQ(factor(), 8);
    // The sum with bonuses includes the open sector's 0.42; the one without them is the shredder's
    // 1.5 alone.
    EXPECT_NEAR(mission.GetValue<CSummaryIncomePerSec>(), 8 * (1.5 + 0.42), 1e-5);
    EXPECT_EQ(mission.GetValue<CSummaryIncomePerSecIgnoreBonus>(), 1.5);

    // The 6 replaces the ladder's 4 and is still doubled by the purchase, 6 × 2 = 12, so removing
    // the ladder changes nothing. The 6 counts only while CProductionIncrease is present.
    Shredder().Set<CExtraProductionIncreaseMultiplier>(6);
    Shredder().Set<CProductionIncrease>(1.5f);
    EXPECT_EQ(factor(), 12);
    mission.Remove<CProductionBonus>();
    EXPECT_EQ(factor(), 12);
    Shredder().Remove<CProductionIncrease>();
    EXPECT_EQ(factor(), 2);
}

TEST_F(Production, ARunningCycleKeepsItsShareWhenItsLengthChanges) {
    Feed(1);
    RunUntil(ProductionState::Cycle);
    Entity& trap = *_game.Slot("Sector_01").GetValue<CSectorGPoints>().First();
    // Both timers are set to half and paused, so a change in what is left comes from rescaling and
    // not from time passing.
    AddTimer(trap, 6, 12);
    AddTimer(Shredder(), 3, 6);
    for (Entity* entity : {&trap, &Shredder()}) entity->Add<CTimerPaused>();

    Shredder().Set<CLevelTime>(11);
    _game.Slot("Sector_01").Set<CLevelTime>(6);
    Settle();
    // Half of the new length remains: 2 of 4 s for the shredder, 3.75 of 7.5 s for the trap.
    EXPECT_FLOAT_EQ(SecondsLeft(Shredder()), 2);
    EXPECT_FLOAT_EQ(SecondsLeft(trap), 3.75f);

    const double plainIncome = _game.Mission().GetValue<CSummaryIncomePerSec>();
    // The cycle drops from 4 s to 2 s at the same payment, so income rises from 9 / 4 to 9 / 2 a
    // second.
    Shredder().Set<CProductionDurationDecrease>(0.5f);
    Shredder().Add<CUpdateTimerAfterAddBonus>();
    Settle();
    EXPECT_FLOAT_EQ(SecondsLeft(Shredder()), 1);
    EXPECT_NEAR(_game.Mission().GetValue<CSummaryIncomePerSec>(), plainIncome + 9.0 / 4, 1e-5);

    Shredder().Remove<CProductionDurationDecrease>();
    Shredder().Add<CUpdateTimerAfterRemoveBonus>();
    Settle();
    EXPECT_FLOAT_EQ(SecondsLeft(Shredder()), 2);

    // A timer that has run out must stay at 0 when the length changes, or a finished cycle would
    // start running again.
    AddTimer(Shredder(), 0);
    Shredder().Set<CLevelTime>(2);
    Settle();
    EXPECT_EQ(SecondsLeft(Shredder()), 0);
}

TEST_F(Production, TimeAwayPaysAQuarterAndNeverNothing) {
    const auto& parameters = _game.Get<BuildingsParamController>();
    EXPECT_EQ(parameters.CalculateTimeRewindIncome(100, false).SoftIncome, 125);

    // A quarter of 100 s at 1.5 and 6 a second is 37.5, cut to 37, and 150; 200 s give 75 and 300.
    // The open sector has no entry, hence a count of 2.
    _game.Slot("Press_01").Add<COpened>();
    const TimeRewindInfo both =
        parameters.CalculateTimeRewindIncome(100, true) + parameters.CalculateTimeRewindIncome(200, true);
    EXPECT_EQ(both.SoftIncome, 37 + 150 + 75 + 300);
    EXPECT_EQ(both.AccumulatedIncome.Count(), 2);
    EXPECT_EQ(both.AccumulatedIncome.Get(Shredder()), 37 + 75);
}

TEST_F(Production, TheShipComesForAnOrderAndLeavesWithAllOfItEvenAfterARestart) {
    _game.Run(6);
    EXPECT_EQ(Ship().GetValue<CTradeState>(), TradeState::WaitingForOrders);
    CallTheShip();
    OrderFlakes(14); // three loads of the gantry
    // Part of the order is aboard and at least 7 of its 14 units have left the warehouse, so the
    // restart falls in the middle of loading.
    _game.RunUntil([&] { return UnitsIn("Trade@0") > 0 && UnitsIn("Warehouse@0") < 8; });

    _game.Restart();
    EXPECT_EQ(_game.Storage("Trade@0").GetValue<CWeightCapacity>(), 14);
    RunUntil(TradeState::SailingToUnload);
    EXPECT_EQ(UnitsIn("Trade@0"), 14);

    RunUntil(TradeState::WaitingForOrders);
    EXPECT_EQ(UnitsIn("Trade@0"), 0);
    EXPECT_EQ(_game.Storage("Trade@0").GetValue<CWeightCapacity>(), 0);
}
