/*
 * These tests open buildings, raise their levels and buy their children through the
 * BuildingUpgradeProcessor of a running game. The fixture starts the game with Shredder_01 open,
 * so each test begins with a working building. A typical test hands out an exact sum with Earn,
 * calls Shop, and lets Settle run a short while when components have yet to catch up; then it
 * compares levels, prices and the coins left. Most expected prices and limits are read from the
 * slot definitions, so they follow the content when it changes.
 */
#include "buildings/dormant/upgradable_buildings.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/slot_names.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/missing_links.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/works/building_levels_reward.h"
#include "game/works/slot_formulas.h"
#include "harness/works_game.h"

#include <gmock/gmock.h>

#include <climits>

using namespace Client;
using enum BuildingUpgradeType;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class BuildingUpgrades : public testing::Test {
protected:
    BuildingUpgrades() {
        _game.Start();
        Shop().OpenBuilding(Shredder());
        Settle();
    }

    BuildingUpgradeProcessor& Shop() { return _game.Get<BuildingUpgradeProcessor>(); }
    Entity& Shredder() { return _game.Slot("Shredder_01"); }
    void Earn(const BigInt& coins) { _game.Give(GameResourceId::SoftCurrency, coins); }
    void Settle() { _game.Run(0.05); }

    // Reads the price that the game currently shows on a slot, while LevelPrice and ChildPrice
    // read the content. The cast is to a reference, so a price of another kind throws instead of
    // giving a null. Inside the fixture this name hides the free function, which is why the tests
    // write Client::CostOf for that one.
    template <class Price> BigInt CostOf(const std::string& slot) {
        return dynamic_cast<const IResourcePrice&>(*_game.Slot(slot).GetValue<Price>()).Cost();
    }
    // As the content has them
    const MissionSlotDefinition& Definition(const std::string& slot) { return *GetBuildingSlotDef(_game.Slot(slot)); }
    BigInt LevelPrice(const std::string& slot, int level) {
        return GameResourcePrice::Soft(GetBuildingUpgradePrice(Definition(slot), level))->Cost();
    }
    // The same list of steps prices vehicles and traps, counted from 0, and at() throws for an
    // index beyond it.
    BigInt ChildPrice(const std::string& slot, int index) {
        return Definition(slot).Building()->TransportersCountSteps.at(index).PriceValue;
    }

    // The filter compares addresses, so the answer concerns this one building and not another that
    // the coins would also pay for.
    bool CanUpgrade(const Entity& building) {
        return CanUpgradeBuildingIncome(
            _game.Mission(), _game.Get<FinanceProcessor>(), [&](const Entity& it) { return &it == &building; });
    }

    WorksGame _game;
};

} // namespace

TEST_F(BuildingUpgrades, ABuildingOpensOnceAndOnlyForItsPrice) {
    Entity& press = _game.Slot("Press_01");
    const BigInt price = Client::CostOf(Definition("Press_01").InitialValue->PriceToOpen);
    // One coin short: the call has to leave the building shut and its price in place.
    Earn(price - 1);
    Shop().OpenBuilding(press);
    EXPECT_FALSE(press.Has<COpened>() || press.Has<COpening>());
    EXPECT_EQ(CostOf<CPurchasePrice>("Press_01"), price);

    // The balance is now (price - 1) + (price + 1), twice the price. The second call could
    // therefore pay again, and exactly one price being left shows that it did not.
    Earn(price + 1);
    Shop().OpenBuilding(press);
    Shop().OpenBuilding(press);
    EXPECT_EQ(_game.Coins(), price);
    EXPECT_TRUE(press.Has<COpened>() && press.Has<CFirstOpened>());
    // A frame has to pass before the marks of opening go and the purchase price gives way to the
    // prices of the first upgrades.
    Settle();
    EXPECT_FALSE(press.Has<CFirstOpened>() || press.Has<COpening>() || press.Has<CPurchasePrice>());
    EXPECT_EQ(CostOf<CBuildingUpgradePrice>("Press_01"), LevelPrice("Press_01", 1));
    EXPECT_EQ(CostOf<CBuildingTimeUpgradePrice>("Press_01").ToDouble(),
        Definition("Press_01").InitialValue->FirstTimeUpgradePrice);
}

TEST_F(BuildingUpgrades, NothingOpensBeforeItsTurn) {
    _game.Island = 2;
    _game.Restart();
    Earn(1'000'000'000);
    Entity &foundry = _game.Slot("Foundry_01"), &sector = _game.Slot("Sector_02");
    for (const bool isIn : {false, true}) _game.Slot("Sector_01").SetFlag<CBuildingSectorType>(isIn); // the last found
    Shop().OpenBuilding(foundry);
    EXPECT_FALSE(foundry.Has<COpened>()) << "nobody feeds it yet";
    const auto openSector = [&] {
        Shop().OpenBuilding(sector);
        return sector.Has<COpened>();
    };
    // Coins are plentiful here, so only the traps still to be bought in Sector_01 can keep
    // Sector_02 shut. Each round tries the sector first and then buys one trap; once none is left,
    // the sector has to open.
    while (GetChildToBuy(ChildType::GPoint, _game.Slot("Sector_01"))) {
        EXPECT_FALSE(openSector());
        Shop().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    }
    EXPECT_TRUE(openSector());
}

TEST_F(BuildingUpgrades, ALaterIslandScalesOpeningAndIncomeButNoLevels) {
    // Taken before the restart, as the base against which the later island is measured.
    const double income = Shredder().GetValue<CIncomePerIteration>().ToDouble();
    _game.Island = 3;
    _game.Restart();
    Shop().OpenBuilding(Shredder());
    Settle();
    const auto multiplier = static_cast<int>(Definition("Shredder_01").LevelMultiplier);
    // With a multiplier of 1 the checks below would pass without any scaling.
    EXPECT_GT(multiplier, 1);
    const BigInt opening = Client::CostOf(Definition("Melting_01").InitialValue->PriceToOpen);
    EXPECT_EQ(CostOf<CPurchasePrice>("Melting_01"), opening * multiplier);
    // A rounding of less than one coin in the base income grows with the multiplier, so the
    // multiplier itself is the tolerance.
    EXPECT_NEAR(Shredder().GetValue<CIncomePerIteration>().ToDouble(), income * multiplier, multiplier);
    EXPECT_EQ(CostOf<CBuildingUpgradePrice>("Shredder_01"), LevelPrice("Shredder_01", 1));
}

TEST_F(BuildingUpgrades, EachLevelCostsItsOwnPriceEvenWithinOneFrame) {
    // Pays for levels 1 to 4 exactly, and the sum added below is one coin short of the fifth. Of
    // the nine purchases four succeed, from level 1 to 5, and the other five must take nothing. No
    // frame runs between them, so each has to find the price of the level just reached by itself.
    for (int level = 1; level <= 4; ++level) Earn(LevelPrice("Shredder_01", level));
    const BigInt tooLittle = LevelPrice("Shredder_01", 5) - 1;
    Earn(tooLittle);
    for (int i = 0; i < 9; ++i) Shop().BuyUpgrade(Income, Shredder());
    EXPECT_EQ(Shredder().GetValue<CLevelIncome>(), 5);
    EXPECT_EQ(_game.Coins(), tooLittle);
}

TEST_F(BuildingUpgrades, AllLevelsButThoseOfVehiclesHaveAnEnd) {
    const struct {
        const char* Slot;
        BuildingUpgradeType Type;
        int Level;
    } cases[] = {{"Shredder_01", Income, Definition("Shredder_01").MaxUpgradedIncomeLevel},
        {"Shredder_01", Time, Definition("Shredder_01").MaxUpgradedTimeLevel},
        {"Sector_01", Time, Definition("Sector_01").MaxUpgradedTimeLevel},
        {"Warehouse", WarehouseCapacity, GetWarehouseMaxLevel(Definition("Warehouse"))}};
    Earn(2'000'000'000);
    for (const auto& [slot, type, level] : cases) {
        // The largest int must stop at the last level without overflowing when added to the
        // present one. AddUpgrades takes no coins, and the purchase after it finds no further
        // level, so the balance checked below stays whole.
        Shop().AddUpgrades(type, _game.Slot(slot), INT_MAX);
        Shop().BuyUpgrade(type, _game.Slot(slot));
        EXPECT_EQ(GetUpgradeLevel(type, _game.Slot(slot)), level) << slot;
    }
    EXPECT_EQ(_game.Coins(), 2'000'000'000);
    EXPECT_FALSE(CanUpgrade(_game.Slot("Warehouse")));

    // Vehicles have no last level: 20 upgrades on top of level 1 give 21, the level used for speed
    // and capacity below.
    Shop().AddUpgrades(TransporterUpgrade, _game.Slot("Boats"), 20);
    Settle();
    const MissionSlotDefinition &boats = Definition("Boats"), &warehouse = Definition("Warehouse");
    EXPECT_FLOAT_EQ(_game.Vehicle("Boats@1").GetValue<CMovableSpeed>(), GetVehicleSpeed(boats, 21));
    EXPECT_EQ(_game.Vehicle("Boats@1").GetValue<CWeightCapacity>(), GetVehicleCapacity(boats, 21));
    // The capacities come as one list for all storages of the warehouse, so entry 3 belongs to
    // Warehouse@3.
    EXPECT_EQ(_game.Storage("Warehouse@3").GetValue<CWeightCapacity>(),
        GetStoragesCapacity(warehouse, GetWarehouseMaxLevel(warehouse)).at(3));
}

TEST_F(BuildingUpgrades, MoreRoomLeavesThePricesOfVehiclesAlone) {
    Shop().AddUpgrades(TransporterUpgrade, _game.Slot("Carts"), 4);
    // One coin short of three levels, so two can be bought, and the single BuyUpgrade below takes
    // only the first.
    Earn(LevelPrice("Warehouse", 1) + LevelPrice("Warehouse", 2) + LevelPrice("Warehouse", 3) - 1);
    EXPECT_EQ(Shop().GetAvailableUpgradeCount(_game.Slot("Warehouse")), 2);
    Shop().BuyUpgrade(WarehouseCapacity, _game.Slot("Warehouse"));
    Settle();
    EXPECT_EQ(_game.Storage("Warehouse@0").GetValue<CWeightCapacity>(),
        GetStoragesCapacity(Definition("Warehouse"), 2).at(0));
    // Carts went from level 1 to 5 before the warehouse grew, and the price shown must still be
    // that of level 5.
    EXPECT_EQ(CostOf<CBuildingUpgradePrice>("Carts"), LevelPrice("Carts", 5));
}

TEST_F(BuildingUpgrades, ChildrenAreBoughtCheapestFirstAndNoneTwice) {
    Entity& boats = _game.Slot("Boats");
    // Without coins the purchase reports an error and opens nothing. Taking the errors also
    // empties the list, so the next check sees only its own.
    Shop().PurchaseCheapestChild(ChildType::Transporter, boats);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre("No price or not enough money to buy child for Boats"));

    Earn(10'000);
    // Boats@0 is there from the start, so the first one for sale has index 1.
    BigInt left = 10'000 - ChildPrice("Boats", 1);
    Shop().PurchaseCheapestChild(ChildType::Transporter, boats);
    EXPECT_TRUE(_game.Vehicle("Boats@1").Has<COpened>());
    EXPECT_EQ(_game.Coins(), left);

    // A child that is still opening counts as taken. With indexes 0, 1 and 2 in use none is left,
    // although Boats@2 is not open yet.
    _game.Vehicle("Boats@2").Add<COpening>();
    EXPECT_EQ(GetChildToBuy(ChildType::Transporter, boats), nullptr) << "this island allows three";
    Shop().PurchaseCheapestChild(ChildType::GPoint, boats);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre("There is no child to buy for slot Boats"));

    for (int i = 0; i < 3; ++i) {
        Shop().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
        left -= ChildPrice("Sector_01", i);
    }
    EXPECT_EQ(_game.Coins(), left);
}

TEST_F(BuildingUpgrades, AnIslandSellsNoMoreVehiclesThanItKeeps) {
    Earn(100'000'000);
    while (GetChildToBuy(ChildType::Transporter, _game.Slot("Carts")))
        Shop().PurchaseCheapestChild(ChildType::Transporter, _game.Slot("Carts"));
    // Only indexes 1 and 2 were paid for, so the loop ended after two purchases with most of the
    // coins unspent.
    EXPECT_EQ(_game.Coins(), 100'000'000 - ChildPrice("Carts", 1) - ChildPrice("Carts", 2));

    _game.Restart();
    EXPECT_TRUE(_game.Vehicle("Carts@2").Has<COpened>());
}

TEST_F(BuildingUpgrades, NothingIsPaidForALevelThatABuildingDoesNotHave) {
    Earn(1000);
    Shop().BuyUpgrade(Income, _game.Slot("Boats"));
    Shop().BuyUpgrade(TransporterUpgrade, _game.Slot("Warehouse"));
    Shop().BuyUpgrade(Time, _game.Slot("Sector_01")); // has no trap
    EXPECT_EQ(_game.Coins(), 1000);
}

TEST_F(BuildingUpgrades, AGateWaitsForTheFirstManager) {
    // Only the level of the gate itself blocks: 15 asks for Wren at level 1 and 30 for level 2,
    // while 14 and 16 pass with Wren at 0. At the last level no manager helps, hence the row with
    // 5.
    const struct {
        int Level, Wren;
        bool IsBlocked;
    } cases[] = {{14, 0, false}, {15, 0, true}, {15, 1, false}, {16, 0, false}, {30, 1, true}, {30, 2, false},
        {GetBuildingSlotDef(Shredder())->MaxUpgradedIncomeLevel, 5, true}};
    Earn(1'000'000);
    // Dorrit is high throughout, so the blocked rows also show that another manager's level does
    // not open this gate.
    _game.Manager("Dorrit").Set<CManagerLevel>(5);
    for (const auto& [level, wren, isBlocked] : cases) {
        Shredder().Set<CLevelIncome>(level);
        _game.Manager("Wren").Set<CManagerLevel>(wren);
        EXPECT_EQ(IsManagerConstraintIncome(_game.Mission(), Shredder()), isBlocked) << level;
        EXPECT_EQ(CanUpgrade(Shredder()), !isBlocked) << level;
        Shop().BuyUpgrade(Income, Shredder());
        // A purchase that goes through raises the level by one, so each row sets its own level
        // first.
        EXPECT_EQ(Shredder().GetValue<CLevelIncome>(), isBlocked ? level : level + 1);
        EXPECT_FALSE(IsManagerConstraintTime(_game.Mission(), Shredder()));
    }
    _game.Manager("Wren").Set<CManagerLevel>(0);
    // Puts the Shredder on the first gate of its time levels. The filter below lets every building
    // through, so the answer must be no for all of them.
    Shredder().Set<CLevelTime>(GetBuildingSlotDef(Shredder())->Building()->TimeConstraintSteps.front().Level);
    EXPECT_FALSE(
        CanUpgradeBuildingTime(_game.Mission(), _game.Get<FinanceProcessor>(), [](const Entity&) { return true; }));
}

TEST_F(BuildingUpgrades, AGateWithoutAManagerStandsOpen) {
    // Changes the loaded definition itself, as the queries read the managers from there. Level 15
    // was blocked with Wren at 0 in the test above; with nobody to wait for it must be open, and
    // only the report tells of the gap.
    const_cast<SlotParamsDefinition*>(GetBuildingSlotDef(Shredder())->Params)->Managers.clear();
    Shredder().Set<CLevelIncome>(15);
    EXPECT_FALSE(IsManagerConstraintIncome(_game.Mission(), Shredder()));
    ReportMissingLinks(Shredder());
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("no manager")));
}

TEST_F(BuildingUpgrades, ARewardRaisesTheMainLevel) {
    for (const char* building : {"Shredder", "Warehouse", "Boats", "Rope"}) {
        const auto reward = std::make_shared<BuildingLevelsReward>();
        // The reward names a building without the number of its slot: "Shredder" has to reach
        // Shredder_01.
        reward->Id = DbEntityId(building);
        reward->Amount = 3;
        _game.RunUntil(_game.Get<FinanceProcessor>().ProcessAsync(reward));
    }
    // Level 1 plus 3. Which level counts as the main one depends on the building, so Boats gain in
    // TransporterUpgrade and their warehouse level stays at 1.
    EXPECT_EQ(Shredder().GetValue<CLevelIncome>(), 4);
    EXPECT_EQ(_game.Slot("Warehouse").GetValue<CLevelWarehouseCapacity>(), 4);
    EXPECT_EQ(_game.Slot("Boats").GetValue<CLevelTransporterUpgrade>(), 4);
    EXPECT_EQ(_game.Slot("Boats").GetValue<CLevelWarehouseCapacity>(), 1);
}

TEST_F(BuildingUpgrades, AManagerShowsTheLookOfTheirBuilding) {
    // Level 26 lies between two steps, and the look is that of the last step reached, 25.
    Shredder().Set<CLevelIncome>(26);
    EXPECT_EQ(GetVisualStep(_game.Mission(), _game.Manager("Wren"))->Level, 25);
    EXPECT_EQ(GetVisualStep(_game.Mission(), _game.Manager("Tobin"))->Level, 1); // of the third island
    EXPECT_THAT(
        GetSlotNameTermWithIndex(_game.Get<const IDbContext>(), DbEntityId("Shredder_01")), testing::EndsWith(" 1"));
}
