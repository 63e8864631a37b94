/*
 * Checks the formulas that turn a slot's definition and level into income, cycle time, capacity
 * and prices. The fixture wires one slot to definitions that it owns, and each test changes their
 * numbers before asking. No game is started, and the expected values can be worked out by hand.
 */
#include "economy/finance/prices/resource_prices.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts_definition.h"

#include <gmock/gmock.h>

#include <climits>

using namespace Client;
using testing::ElementsAre;

namespace {

class SlotFormulas : public testing::Test {
protected:
    SlotFormulas() {
        _building.Type = BuildingType::Production;
        _params.Building = &_building;
        _slot.Params = &_params;
        _slot.InitialValue = &_numbers;
        _slot.Multiplier = &_leaps;
    }

    BuildingDefinition _building;
    SlotParamsDefinition _params;
    SlotInitialValuesDefinition _numbers;
    SlotMultiplierDefinition _leaps;
    MissionSlotDefinition _slot;
    GlobalConstsDefinition _consts;
};

} // namespace

TEST_F(SlotFormulas, IncomeLeapsAtEachStepAndStopsGrowingAtTheLast) {
    _numbers.StartValue = _numbers.UpgradeFactor = 1;
    EXPECT_EQ(GetIncomeValue(_slot, 7), 1);

    _leaps.Steps = {{{10}, 2}, {{25}, 3}};
    // Each level up to the last step adds 1, and the steps reached multiply: 25 * 2 * 3 = 150.
    // Level 99 counts as 25.
    for (const auto& [level, value] : {std::pair{1, 1}, {9, 9}, {10, 20}, {11, 22}, {25, 150}, {99, 150}})
        EXPECT_EQ(GetIncomeValue(_slot, level), value) << level;

    _building.Type = BuildingType::Sector;
    _numbers.UpgradeFactor = 2;
    // A sector multiplies by its factor at each upgrade, giving 2 to the 10th, and the doubling at
    // level 10 is not applied.
    EXPECT_EQ(GetIncomeValue(_slot, 11), 1024);
}

TEST_F(SlotFormulas, CyclesShortenDownToTheirMinimum) {
    _consts.MinCycleDuration = 2;
    _consts.MinCycleSectorDuration = 3;
    _numbers.StartProdTime = 10;
    _numbers.ProdTimeDecrFactor = 3;
    // Level 3 has two upgrades behind it, 10 - 2 * 3 = 4. Level 4 would give 1 and is raised to
    // the minimum of 2.
    for (const auto& [level, seconds] : {std::pair{0, 10}, {1, 10}, {3, 4}, {4, 2}})
        EXPECT_EQ(GetProdCycleDuration(_slot, level, _consts), seconds) << level;

    _building.Type = BuildingType::Sector;
    _numbers.ProdTimeDecrFactor = 50;
    EXPECT_EQ(GetProdCycleDuration(_slot, 3, _consts), 5);
    EXPECT_EQ(GetProdCycleDuration(_slot, 99, _consts), 3);
}

TEST_F(SlotFormulas, VehiclesCarryWhatTheStepReachedSays) {
    // Capacity is cut to a whole number, 12.9 to 12, and held at INT_MAX when the float is beyond
    // an int.
    _leaps.Steps = {{{2}, 12.9f}, {{5}, 1e30f}};
    EXPECT_EQ(GetVehicleCapacity(_slot, 1), 1);
    EXPECT_EQ(GetVehicleCapacity(_slot, 4), 12);
    EXPECT_EQ(GetVehicleCapacity(_slot, 5), INT_MAX);
}

TEST_F(SlotFormulas, TheWarehouseFillsItsStoragesInTurn) {
    _params.StorageCount = 2;
    _params.StorageMaxCapacity = 300;
    _numbers.StartValue = 100;
    _numbers.UpgradeFactor = 50;
    EXPECT_THAT(GetStoragesCapacity(_slot, 3), ElementsAre(300, 300));

    _building.Type = BuildingType::Warehouse;
    EXPECT_THAT(GetStoragesCapacity(_slot, 1), ElementsAre(100, 0));
    // Level 3 has 100 + 2 * 50 = 200. The two storages share the 300, so the first takes its 150
    // and the second the remaining 50.
    EXPECT_THAT(GetStoragesCapacity(_slot, 3), ElementsAre(150, 50));
    EXPECT_THAT(GetStoragesCapacity(_slot, INT_MAX), ElementsAre(150, 150));
    // 100 + 4 * 50 reaches 300 at level 5, and 349 is still short of level 6. Listed steps set the
    // end instead, here at 4.
    EXPECT_EQ(GetWarehouseMaxLevel(_slot), 5);
    _params.StorageMaxCapacity = 349;
    EXPECT_EQ(GetWarehouseMaxLevel(_slot), 5);
    _leaps.Steps = {{{1}, 1}, {{4}, 1}};
    EXPECT_EQ(GetWarehouseMaxLevel(_slot), 4);
}

TEST_F(SlotFormulas, OnlyOpeningGetsDearerWithTheIsland) {
    _slot.LevelMultiplier = 2.5;
    _numbers.FirstUpgradePrice = 100;
    _numbers.PriceUpgradeMult = 1.5f;
    EXPECT_EQ(GetBuildingUpgradePrice(_slot, 1), 100);
    // 100 * 1.5 * 1.5, without the 2.5 of the level multiplier.
    EXPECT_EQ(GetBuildingUpgradePrice(_slot, 3), 225);

    const auto opening = [this](PricePtr listed) {
        _numbers.PriceToOpen = std::move(listed);
        return dynamic_cast<const GameResourceBigPrice&>(*GetOpeningPrice(_slot)).Amount;
    };
    EXPECT_EQ(GetOpeningPrice(_slot), nullptr);
    EXPECT_EQ(opening(GameResourcePrice::Soft(1000)), 2500);
    EXPECT_EQ(opening(GameResourceBigPrice::Soft(1000)), 2000); // as with rewards, by the whole part
}
