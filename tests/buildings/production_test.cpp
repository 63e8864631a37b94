#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/order_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/production/standstill.h"
#include "buildings/production/supply_gap.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "game/works/slot_numbers.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

#include <set>

using namespace Client;

namespace {

// The Shredder is open, and left alone: no trap is set and no cart drives.
class Production : public testing::Test {
protected:
    Production() {
        _game.BeforeLoading = SetNumbers;
        _game.Start();
        Shredder().Add<COpened>();
        _game.Vehicle("Carts@0").Remove<COpened>();
    }

    // Those that the tests reckon with, whatever the game's own are.
    static void SetNumbers(Container& project) {
        const auto set = [&](const char* id, float income, float perLevel, float seconds, float perTimeLevel) {
            auto& slot = const_cast<SlotInitialValuesDefinition&>(
                *project.Get<const IDbContext>().Get<SlotInitialValuesDefinition>(DbEntityId(id)));
            slot.StartValue = income, slot.UpgradeFactor = perLevel;
            slot.StartProdTime = seconds, slot.ProdTimeDecrFactor = perTimeLevel;
        };
        set("NearSector", 0.42f, 1.15f, 12, 12);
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
        _game.RunUntil([&] { return Shredder().GetValue<CProductionState>() == state; });
    }
    void RunUntil(TradeState state) {
        _game.RunUntil([&] { return Ship().GetValue<CTradeState>() == state; });
    }
    void Settle() { _game.Run(0.05); }
    float SecondsLeft(const Entity& entity) { return entity.GetExisting<CTimer>().Current; }

    // As an accepted order does it.
    void OrderFlakes(int units) {
        _game.Stock("Warehouse@0", "Shredded", units);
        _game.Vehicle("Gantry@0").Set<COrderList>(_game.Storage("Warehouse@0").GetValue<CStoredResources>());
        _game.Storage("Trade@0").Set<CWeightCapacity>(units);
    }
    void CallTheShip() {
        Entity& order = _game.Mission().CreateEntity();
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

TEST_F(Production, ItIsMarkedWhileItKeepsStandingStill) {
    using enum StandstillCause;
    const auto cause = [&] {
        const CStandstill* mark = Shredder().Get<CStandstill>();
        return mark ? std::optional(mark->Value) : std::nullopt;
    };
    Entity& bay = _game.Storage("Warehouse@0");
    _game.Stock("Warehouse@0", "Shredded", CalcFreeWeight(bay));
    Feed(8);
    _game.Stock("Shredder_01@0", "Shredded", 10);
    RunUntil(ProductionState::PostCycle);
    _game.Run(5);
    EXPECT_EQ(cause(), std::nullopt) << "a short wait is part of the work";
    _game.Run(6);
    EXPECT_EQ(cause(), WarehouseFull);

    bay.Change<CStoredResources>()->Value.clear();
    _game.Run(1);
    EXPECT_EQ(cause(), CartsLate);
    _game.Storage("Shredder_01@0").Change<CStoredResources>()->Value.resize(8); // by the one cart
    _game.Run(15);
    EXPECT_EQ(cause(), CartsLate);

    for (int i = 0; i < 3; ++i) _game.Vehicle("Carts@" + std::to_string(i)).Add<COpened>();
    _game.Slot("Carts").Set<CLevelTransporterUpgrade>(20);
    _game.Run(1);
    EXPECT_EQ(cause(), std::nullopt) << "they will be fast enough";
}

TEST_F(Production, CartsAreLateBeforeItHasToStand) {
    _game.Stock("Shredder_01@0", "Shredded", 8);
    _game.Run(5);
    EXPECT_FALSE(Shredder().Has<CStandstill>());
    _game.Run(10);
    EXPECT_EQ(Shredder().GetValue<CStandstill>(), StandstillCause::CartsLate);
}

TEST_F(Production, AnAlmostFullWarehouseIsNotTheFaultOfTheCarts) {
    _game.Vehicle("Carts@0").Add<COpened>();
    Entity& bay = _game.Storage("Warehouse@0");
    _game.Stock("Warehouse@0", "Shredded", CalcFreeWeight(bay) - 1);
    for (int i = 1; i < 4; ++i) _game.Storage("Warehouse@" + std::to_string(i)).Set<CWeightCapacity>(0);
    _game.Stock("Shredder_01@0", "Shredded", 10);
    Feed(8);
    std::set<StandstillCause> causes;
    for (int i = 0; i < 60; ++i) {
        _game.Run(1);
        if (const CStandstill* mark = Shredder().Get<CStandstill>()) causes.insert(mark->Value);
    }
    EXPECT_THAT(causes, testing::ElementsAre(StandstillCause::WarehouseFull));
}

TEST_F(Production, ItIsMarkedOnlyWhileItLosesANoticeablePartOfItsWork) {
    const auto waitAndWork = [&](double wait) {
        for (int i = 0; i < 16; ++i) {
            _game.Storage("Shredder_01@0").Change<CStoredResources>()->Value.clear();
            _game.Run(wait);
            Feed(1);
            _game.RunUntil([&] { return UnitsIn("SortingPoint_01@0") == 0; });
            RunUntil(ProductionState::Idle);
        }
        return IsShortOfGoods(Shredder());
    };
    EXPECT_FALSE(waitAndWork(0.5));
    EXPECT_TRUE(waitAndWork(3)) << "it misses a quarter of its income";
    EXPECT_EQ(Shredder().GetValue<CStandstill>(), StandstillCause::TooLittleWaste);
    EXPECT_NEAR(Shredder().GetValue<CShareAtWork>(), 0.75, 0.06);
    EXPECT_FALSE(waitAndWork(0.5)) << "though it still waits a little each time";
}

TEST_F(Production, NoMarkComesOrGoesWithABonus) {
    const auto setBonus = [&](std::optional<float> factor) { Shredder().Set<CProductionDurationDecrease>(factor); };
    const auto timesMarked = [&](double secondsPerUnit) { // in two minutes
        int times = 0;
        for (double left = 120; left > 0; left -= secondsPerUnit) {
            _game.Storage("Shredder_01@0").Change<CStoredResources>()->Value.clear();
            Feed(1);
            _game.Run(secondsPerUnit);
            times += Shredder().Has<CStandstill>();
        }
        return times;
    };
    constexpr double usual = 8, tooSlow = 12; // seconds
    setBonus(0.5f);
    EXPECT_EQ(timesMarked(usual), 0) << "it waits, but works as much as ever";
    setBonus({});
    EXPECT_EQ(timesMarked(usual), 0) << "the waits of the last minute came with the bonus";

    timesMarked(tooSlow);
    ASSERT_TRUE(IsShortOfGoods(Shredder()));
    for (const auto& factor : {std::optional(0.5f), std::optional<float>()}) {
        setBonus(factor);
        EXPECT_EQ(timesMarked(tooSlow), 10) << "it is short of goods without a bonus, too";
    }
}

TEST_F(Production, WhatABonusPilesUpIsNoReasonForMoreCarts) {
    const auto workBesideAPile = [&](int seconds) {
        for (int i = 0; i < seconds; ++i) {
            Feed(UnitsIn("SortingPoint_01@0") == 0 ? 1 : 0);
            _game.Storage("Shredder_01@0")
                .Change<CStoredResources>()
                ->Value.resize(8, Shredder().GetValue<COutResource>());
            _game.Run(1);
        }
        return Shredder().Has<CStandstill>();
    };
    Shredder().Set<CProductionDurationDecrease>(0.5f);
    EXPECT_FALSE(workBesideAPile(120));
    Shredder().Remove<CProductionDurationDecrease>();
    EXPECT_FALSE(workBesideAPile(60));
    EXPECT_TRUE(workBesideAPile(180)) << "it does not go by itself";
}

TEST_F(Production, WhatKeepsItShortIsTheNarrowestLinkUntilItIsImproved) {
    Entity& sector = _game.Slot("Sector_01");
    const auto improve = [&](const char* slot, int levels) {
        _game.Get<BuildingUpgradeProcessor>().AddUpgrades(
            BuildingUpgradeType::TransporterUpgrade, _game.Slot(slot), levels);
        _game.Run(2);
    };
    const auto bottleneck = [&] { return Shredder().GetValue<CBottleneck>(); };
    Shredder().Set<CLevelTime>(16); // 20 a minute
    _game.Run(40);
    EXPECT_EQ(bottleneck(), &sector) << "without a trap";
    for (Entity& trap : sector.GetValue<CSectorGPoints>()) trap.Add<COpened>();
    sector.Set<CLevelTime>(GetBuildingSlotDef(sector)->MaxUpgradedTimeLevel);
    _game.Stock("Boats@0", "Unsorted", 8); // a pile decides nothing
    _game.Run(2);
    EXPECT_EQ(bottleneck(), &_game.Slot("Boats"));
    improve("Boats", 40);
    EXPECT_EQ(bottleneck(), &_game.Slot("SortingPoint_01"));
    improve("SortingPoint_01", 60);
    EXPECT_FALSE(Shredder().Has<CStandstill>()) << "each gives enough";
}

TEST_F(Production, ASlowBuildingIsToBlameOnlyIfItGetsEnough) {
    Entity& melting = _game.Slot("Melting_01");
    melting.Add<COpened>();
    const auto gap = [&] { return FindSupplyGap(_game.Mission(), melting); };
    melting.Set<CLevelTime>(21);
    _game.Run(0.1);
    EXPECT_EQ(gap(), &_game.Slot("Sector_01"));
    _game.Slot("Sector_01").Set<CCycleProdDurationUnscaled>(0.1f);
    for (Entity& trap : _game.Slot("Sector_01").GetValue<CSectorGPoints>()) trap.Add<COpened>();
    for (const char* carrier : {"Boats", "SortingPoint_01"}) _game.Slot(carrier).Set<CLevelTransporterUpgrade>(90);
    EXPECT_EQ(gap(), &Shredder());
    Shredder().Set<CLevelTime>(GetBuildingSlotDef(Shredder())->MaxUpgradedTimeLevel);
    EXPECT_EQ(gap(), nullptr) << "it cannot get faster";
}

TEST_F(Production, CartsThatAreFastEnoughAreNotToBlame) {
    for (int i = 0; i < 3; ++i) _game.Vehicle("Carts@" + std::to_string(i)).Add<COpened>();
    _game.Slot("Carts").Set<CLevelTransporterUpgrade>(20);
    const auto cause = [&] {
        const CStandstill* mark = Shredder().Get<CStandstill>();
        return mark ? std::optional(mark->Value) : std::nullopt;
    };
    const auto keepPalletFull = [&](int seconds) {
        for (int i = 0; i < seconds; ++i) {
            if (UnitsIn("Shredder_01@0") < 10) _game.Stock("Shredder_01@0", "Shredded", 10);
            _game.Run(1);
        }
    };
    keepPalletFull(20);
    EXPECT_EQ(cause(), std::nullopt) << "they work off what has piled up";
}

TEST_F(Production, TheSlowestOfALineIsToBlameThoughTheNextHasAPileToWorkOff) {
    _game.Island = 2;
    _game.Restart();
    Entity &melting = _game.Slot("Melting_01"), &moulding = _game.Slot("Moulding_01");
    for (Entity* machine : {&Shredder(), &melting, &moulding}) machine->Add<COpened>();
    Shredder().Set<CLevelTime>(10);
    moulding.Set<CLevelTime>(20);
    Settle();
    ASSERT_GT(melting.GetValue<CCycleProdDurationScaled>(), Shredder().GetValue<CCycleProdDurationScaled>());
    ASSERT_GT(melting.GetValue<CCycleProdDurationScaled>(), moulding.GetValue<CCycleProdDurationScaled>());
    for (int second = 0; second < 30; ++second) {
        for (const char* store : {"Shredder_01@0", "Melting_01@0"})
            _game.Stock(store, "Shredded", CalcFreeWeight(_game.Storage(store)));
        Feed(1);
        _game.Run(1);
    }
    EXPECT_EQ(Shredder().GetValue<CStandstill>(), StandstillCause::NextIsSlower);
    EXPECT_EQ(Shredder().GetValue<CBottleneck>(), &melting);
}

TEST_F(Production, NothingIsMadeOfAUnitThatHasGone) {
    Feed(1);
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
    for (int i = 0; i < 50 && Shredder().GetValue<CEarnedProduction>() < 3; ++i) {
        _game.Run(i % 2 == 0 ? 0.4 : 1.6);
        _game.Restart();
    }
    _game.Run(15);
    EXPECT_EQ(UnitsIn("SortingPoint_01@0"), 0);
    EXPECT_EQ(Shredder().GetValue<CEarnedProduction>(), 3);
    EXPECT_EQ(_game.Coins(), 27);
}

TEST_F(Production, TheFirstIslandPaysWhatItsNumbersPromise) {
    EXPECT_EQ(_game.Slot("Sector_01").GetValue<CIncomePerIteration>(), 5);
    EXPECT_EQ(_game.Slot("Press_01").GetValue<CIncomePerIteration>(), 48);
    for (int level = 1; level <= 11; ++level) {
        Shredder().Set<CLevelTime>(level);
        Settle();
        EXPECT_EQ(Shredder().GetValue<CIncomePerIteration>(), 9) << level;
    }
    EXPECT_FLOAT_EQ(Shredder().GetValue<CCycleProdDurationScaled>(), 4);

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
    EXPECT_NEAR(mission.GetValue<CSummaryIncomePerSec>(), 8 * (1.5 + 0.42), 1e-5);
    EXPECT_EQ(mission.GetValue<CSummaryIncomePerSecIgnoreBonus>(), 1.5);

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
    AddTimer(trap, 6, 12);
    AddTimer(Shredder(), 3, 6);
    for (Entity* entity : {&trap, &Shredder()}) entity->Add<CTimerPaused>();

    Shredder().Set<CLevelTime>(11);
    _game.Slot("Sector_01").Set<CLevelTime>(6);
    Settle();
    EXPECT_FLOAT_EQ(SecondsLeft(Shredder()), 2);
    EXPECT_FLOAT_EQ(SecondsLeft(trap), 3.75f);

    const double plainIncome = _game.Mission().GetValue<CSummaryIncomePerSec>();
    Shredder().Set<CProductionDurationDecrease>(0.5f);
    Shredder().Add<CUpdateTimerAfterAddBonus>();
    Settle();
    EXPECT_FLOAT_EQ(SecondsLeft(Shredder()), 1);
    EXPECT_NEAR(_game.Mission().GetValue<CSummaryIncomePerSec>(), plainIncome + 9.0 / 4, 1e-5);

    Shredder().Remove<CProductionDurationDecrease>();
    Shredder().Add<CUpdateTimerAfterRemoveBonus>();
    Settle();
    EXPECT_FLOAT_EQ(SecondsLeft(Shredder()), 2);

    AddTimer(Shredder(), 0);
    Shredder().Set<CLevelTime>(2);
    Settle();
    EXPECT_EQ(SecondsLeft(Shredder()), 0);
}

TEST_F(Production, TimeAwayPaysAQuarterAndNeverNothing) {
    const auto& parameters = _game.Get<BuildingsParamController>();
    EXPECT_EQ(parameters.CalculateTimeRewindIncome(100, false).SoftIncome, 125);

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
    _game.RunUntil([&] { return UnitsIn("Trade@0") > 0 && UnitsIn("Warehouse@0") < 8; });

    _game.Restart();
    EXPECT_EQ(_game.Storage("Trade@0").GetValue<CWeightCapacity>(), 14);
    RunUntil(TradeState::SailingToUnload);
    EXPECT_EQ(UnitsIn("Trade@0"), 14);

    RunUntil(TradeState::WaitingForOrders);
    EXPECT_EQ(UnitsIn("Trade@0"), 0);
    EXPECT_EQ(_game.Storage("Trade@0").GetValue<CWeightCapacity>(), 0);
}
