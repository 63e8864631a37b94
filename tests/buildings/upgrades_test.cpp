#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/building_queries.h"
#include "buildings/production/missing_links.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/works/building_levels_reward.h"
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
    void Earn(int coins) { _game.Give(GameResourceId::SoftCurrency, coins); }
    void Settle() { _game.Run(0.05); }

    template <class Price> BigInt CostOf(const std::string& slot) {
        return dynamic_cast<const IResourcePrice&>(*_game.Slot(slot).GetValue<Price>()).Cost();
    }
    bool CanUpgrade(const Entity& building) {
        return CanUpgradeBuildingIncome(
            _game.Mission(), _game.Get<FinanceProcessor>(), [&](const Entity& it) { return &it == &building; });
    }

    WorksGame _game;
};

} // namespace

TEST_F(BuildingUpgrades, ABuildingOpensOnceAndOnlyForItsPrice) {
    Entity& press = _game.Slot("Press_01");
    Earn(249);
    Shop().OpenBuilding(press);
    EXPECT_FALSE(press.Has<COpened>() || press.Has<COpening>());
    EXPECT_EQ(CostOf<CPurchasePrice>("Press_01"), 250);

    Earn(251);
    Shop().OpenBuilding(press);
    Shop().OpenBuilding(press);
    EXPECT_EQ(_game.Coins(), 250);
    EXPECT_TRUE(press.Has<COpened>() && press.Has<CFirstOpened>());
    Settle();
    EXPECT_FALSE(press.Has<CFirstOpened>() || press.Has<COpening>() || press.Has<CPurchasePrice>());
    EXPECT_EQ(CostOf<CBuildingUpgradePrice>("Press_01"), 80);
    EXPECT_EQ(CostOf<CBuildingTimeUpgradePrice>("Press_01"), 1200);
}

TEST_F(BuildingUpgrades, ALaterIslandScalesOpeningAndIncomeButNoLevels) {
    _game.Island = 3;
    _game.Restart();
    Shop().OpenBuilding(Shredder());
    Settle();
    EXPECT_EQ(CostOf<CPurchasePrice>("Moulding_01"), 8'000'000);
    EXPECT_EQ(Shredder().GetValue<CIncomePerIteration>(), 90);
    EXPECT_EQ(CostOf<CBuildingUpgradePrice>("Shredder_01"), 8);
}

TEST_F(BuildingUpgrades, EachLevelCostsItsOwnPriceEvenWithinOneFrame) {
    Earn(8 + 9 + 11 + 13 + 14);
    for (int i = 0; i < 9; ++i) Shop().BuyUpgrade(Income, Shredder());
    EXPECT_EQ(Shredder().GetInt<CLevelIncome>(), 5);
    EXPECT_EQ(_game.Coins(), 14);
}

TEST_F(BuildingUpgrades, AllLevelsButThoseOfVehiclesHaveAnEnd) {
    const MissionSlotDefinition& shredder = *GetBuildingSlotDef(Shredder());
    const struct {
        const char* Slot;
        BuildingUpgradeType Type;
        int Level;
    } cases[] = {{"Shredder_01", Income, shredder.MaxUpgradedIncomeLevel},
        {"Shredder_01", Time, shredder.MaxUpgradedTimeLevel}, {"Sector_01", Time, 25},
        {"Warehouse", WarehouseCapacity, 21}};
    Earn(2'000'000'000);
    for (const auto& [slot, type, level] : cases) {
        Shop().AddUpgrades(type, _game.Slot(slot), INT_MAX);
        Shop().BuyUpgrade(type, _game.Slot(slot));
        EXPECT_EQ(GetUpgradeLevel(type, _game.Slot(slot)), level) << slot;
    }
    EXPECT_EQ(_game.Coins(), 2'000'000'000);
    EXPECT_FALSE(CanUpgrade(_game.Slot("Warehouse")));

    Shop().AddUpgrades(TransporterUpgrade, _game.Slot("Boats"), 20);
    Settle();
    EXPECT_FLOAT_EQ(_game.Vehicle("Boats@1").GetFloat<CMovableSpeed>(), 5.5f);
    EXPECT_EQ(_game.Vehicle("Boats@1").GetInt<CWeightCapacity>(), 6);
    EXPECT_EQ(_game.Storage("Warehouse@3").GetInt<CWeightCapacity>(), 60);
}

TEST_F(BuildingUpgrades, MoreRoomLeavesThePricesOfVehiclesAlone) {
    Shop().AddUpgrades(TransporterUpgrade, _game.Slot("Carts"), 4);
    Earn(150 + 270 + 400);
    EXPECT_EQ(Shop().GetAvailableUpgradeCount(_game.Slot("Warehouse")), 2);
    Shop().BuyUpgrade(WarehouseCapacity, _game.Slot("Warehouse"));
    Settle();
    EXPECT_EQ(_game.Storage("Warehouse@0").GetInt<CWeightCapacity>(), 50);
    EXPECT_EQ(CostOf<CBuildingUpgradePrice>("Carts"), 759);
}

TEST_F(BuildingUpgrades, ChildrenAreBoughtCheapestFirstAndNoneTwice) {
    Entity& boats = _game.Slot("Boats");
    Shop().PurchaseCheapestChild(ChildType::Transporter, boats);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre("No price or not enough money to buy child for Boats"));

    Earn(10'000);
    Shop().PurchaseCheapestChild(ChildType::Transporter, boats);
    EXPECT_TRUE(_game.Vehicle("Boats@1").Has<COpened>());
    EXPECT_EQ(_game.Coins(), 9600);

    _game.Vehicle("Boats@2").Add<COpening>();
    EXPECT_EQ(GetChildToBuy(ChildType::Transporter, boats), nullptr) << "this island allows three";
    Shop().PurchaseCheapestChild(ChildType::GPoint, boats);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre("There is no child to buy for slot Boats"));

    for (int i = 0; i < 3; ++i) Shop().PurchaseCheapestChild(ChildType::GPoint, _game.Slot("Sector_01"));
    EXPECT_EQ(_game.Coins(), 9600 - 0 - 5 - 50);
}

TEST_F(BuildingUpgrades, AnIslandSellsNoMoreVehiclesThanItKeeps) {
    Earn(100'000'000);
    while (GetChildToBuy(ChildType::Transporter, _game.Slot("Boats")))
        Shop().PurchaseCheapestChild(ChildType::Transporter, _game.Slot("Boats"));
    EXPECT_EQ(_game.Coins(), 100'000'000 - 400 - 8000);

    _game.Restart();
    EXPECT_TRUE(_game.Vehicle("Boats@2").Has<COpened>());
}

TEST_F(BuildingUpgrades, NothingIsPaidForALevelThatABuildingDoesNotHave) {
    Earn(1000);
    Shop().BuyUpgrade(Income, _game.Slot("Boats"));
    Shop().BuyUpgrade(TransporterUpgrade, _game.Slot("Warehouse"));
    EXPECT_EQ(_game.Coins(), 1000);
}

TEST_F(BuildingUpgrades, AGateWaitsForTheFirstManager) {
    const struct {
        int Level, Wren;
        bool IsBlocked;
    } cases[] = {{14, 0, false}, {15, 0, true}, {15, 1, false}, {16, 0, false}, {30, 1, true}, {30, 2, false},
        {GetBuildingSlotDef(Shredder())->MaxUpgradedIncomeLevel, 5, true}};
    Earn(1'000'000);
    _game.Manager("Dorrit").Set<CManagerLevel>(5);
    for (const auto& [level, wren, isBlocked] : cases) {
        Shredder().Set<CLevelIncome>(level);
        _game.Manager("Wren").Set<CManagerLevel>(wren);
        EXPECT_EQ(IsManagerConstraintIncome(_game.Mission(), Shredder()), isBlocked) << level;
        EXPECT_EQ(CanUpgrade(Shredder()), !isBlocked) << level;
        EXPECT_FALSE(IsManagerConstraintTime(_game.Mission(), Shredder()));
    }
    _game.Manager("Wren").Set<CManagerLevel>(0);
    Shredder().Set<CLevelTime>(6);
    EXPECT_FALSE(
        CanUpgradeBuildingTime(_game.Mission(), _game.Get<FinanceProcessor>(), [](const Entity&) { return true; }));
}

TEST_F(BuildingUpgrades, AGateWithoutAManagerStandsOpen) {
    const_cast<SlotParamsDefinition*>(GetBuildingSlotDef(Shredder())->Params)->Managers.clear();
    Shredder().Set<CLevelIncome>(15);
    EXPECT_FALSE(IsManagerConstraintIncome(_game.Mission(), Shredder()));
    ReportMissingLinks(Shredder());
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("no manager")));
}

TEST_F(BuildingUpgrades, ARewardRaisesTheMainLevel) {
    for (const char* building : {"Shredder", "Warehouse", "Boats", "Rope"}) {
        const auto reward = std::make_shared<BuildingLevelsReward>();
        reward->Id = DbEntityId(building);
        reward->Amount = 3;
        _game.RunUntil(_game.Get<FinanceProcessor>().ProcessAsync(reward));
    }
    EXPECT_EQ(Shredder().GetInt<CLevelIncome>(), 4);
    EXPECT_EQ(_game.Slot("Warehouse").GetInt<CLevelWarehouseCapacity>(), 4);
    EXPECT_EQ(_game.Slot("Boats").GetInt<CLevelTransporterUpgrade>(), 4);
    EXPECT_EQ(_game.Slot("Boats").GetInt<CLevelWarehouseCapacity>(), 1);
}

TEST_F(BuildingUpgrades, AManagerShowsTheLookOfTheirBuilding) {
    Shredder().Set<CLevelIncome>(26);
    EXPECT_EQ(GetVisualStep(_game.Mission(), _game.Manager("Wren"))->Level, 25);
    EXPECT_EQ(GetVisualStep(_game.Mission(), _game.Manager("Tobin"))->Level, 1); // of the third island
    EXPECT_THAT(
        GetSlotNameTermWithIndex(_game.Get<const IDbContext>(), DbEntityId("Shredder_01")), testing::EndsWith(" 1"));
}
