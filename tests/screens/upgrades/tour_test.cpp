#include "buildings/managers/manager_queries.h"
#include "buildings/model/storage_components.h"
#include "buildings/production/standstill.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "harness/tour.h"

#include <gmock/gmock.h>

using namespace Client;

namespace {

const GameResourceId& Coins = GameResourceId::SoftCurrency;

TEST_P(Tour, BuildingUpgrade) {
    Game.Start();
    TapOnIsland("Shredder_01/../_buyButton");
    Give(Coins, 20);
    Game.Run(1);
    TapOnIsland("Shredder_01/../_clickHandlerInfo");
    Look("building-first", "BuildingUpgradeView");
    Tap("BuildingUpgradeView/../Managers/First");
    Look("building-manager", "ManagerDetailView");
    Game.Back();
    Game.Run(0.5);

    Give(Coins, 5'000'000);
    Game.Run(0.1);
    Game.Hold("_incomeUpgrade/../_btHold", 1.25);
    Game.Picture("building-leap-" + GetParam().Name());
    Game.Hold("_incomeUpgrade/../_btHold", 2);
    Game.Hold("_timeUpgrade/../_btHold", 2);
    Look("building-gates", "BuildingUpgradeView");

    Entity& wren = Game.Manager("Wren");
    wren.Set<CManagerLevel>(2);
    Game.Slot("Shredder_01").Set<CLevelIncome>(55);
    Look("building-waits", "BuildingUpgradeView");
    Game.Slot("Shredder_01").Set<CLevelIncome>(15);

    wren.Set<CManagerLevel>(3);
    wren.Set<CCardCount>(50);
    Game.Slot("Shredder_01").Set<CShareAtWork>(0.55f);
    Game.Slot("Shredder_01").Set<CStandstill>(StandstillCause::WarehouseFull);
    Game.Get<BuildingUpgradeProcessor>().AddUpgrades(BuildingUpgradeType::Income, Game.Slot("Shredder_01"), 34);
    Look("building-late", "BuildingUpgradeView");
    Game.Hold("_incomeUpgrade/../_btHold", 0.1);
    Game.Hold("_timeUpgrade/../_btHold", 2);
    Game.Slot("Shredder_01").Set<CStandstill>(StandstillCause::TooLittleWaste);
    Look("building-last", "BuildingUpgradeView");
    Game.Back();
    Game.Run(1); // the camera comes back

    TapOnIsland("Melting_01/../_buyButton");
    TapOnIsland("Melting_01/../_clickHandlerInfo");
    Look("building-fed", "BuildingUpgradeView"); // by the Shredder
    Game.Slot("Shredder_01").Set<CLevelTime>(1);
    Game.Slot("Melting_01").Set<CLevelTime>(6);
    Look("building-held-up", "BuildingUpgradeView"); // by the Shredder, and for want of a manager
}

TEST_P(Tour, TransportUpgrade) {
    Game.Start();
    Give(Coins, 750);
    Game.Slot("Shredder_01").Add<COpened>();
    Game.Slot("Shredder_01").Set<CStandstill>(StandstillCause::CartsLate);
    TapOnIsland("Boats@0/_clickHandlerInfo");
    Look("transport-boats", "TransportUpgradeView");
    Game.Back();
    TapOnIsland("SortingPoint_01/../_clickHandlerInfo");
    Look("transport-belt", "TransportUpgradeView");
    Game.Back();
    TapOnIsland("Carts@0/_clickHandlerInfo");
    Look("transport-carts", "TransportUpgradeView");
    Game.Get<BuildingUpgradeProcessor>().PurchaseCheapestChild(ChildType::Transporter, Game.Slot("Carts"));
    Give(Coins, 1000);
    Game.Run(0.3);
    Look("transport-no-work", "TransportUpgradeView");
    Game.Back();

    TapOnIsland("Gantry@0/../_clickHandlerInfo");
    Look("transport-gantry", "TransportUpgradeView");
}

TEST_P(Tour, WarehouseUpgrade) {
    Game.Start();
    TapOnIsland("Shredder_01/../_buyButton");
    Game.Stock("Warehouse@0", "Shredded", 20);
    Game.Slot("Shredder_01").Set<CStandstill>(StandstillCause::WarehouseFull);
    Give(Coins, 200);
    TapOnIsland("Warehouse/../_clickHandlerInfo");
    Look("warehouse", "StorageUpgradeView");
    Give(Coins, 1'000'000'000);
    Game.Run(0.1);
    while (Game.CanTouch("_upgradeStorage/../_btHold")) Game.Hold("_upgradeStorage/../_btHold", 2);
    Look("warehouse-last", "StorageUpgradeView");
}

TEST_P(Tour, OceanSector) {
    Game.Start();
    Game.Slot("Shredder_01").Add<COpened>();
    Game.Slot("Shredder_01").Set<CStandstill>(StandstillCause::TooLittleWaste);
    TapOnIsland("Sector_01/../_clickHandlerInfo");
    Look("sector-first", "OceanSectorView");
    Give(Coins, 300);
    Game.Hold("_buyTrapWidget/../_btHold", 1);
    Game.Hold("_upgradeTrapWidget/../_btHold", 0.55);
    Look("sector", "OceanSectorView");
    Give(Coins, 10'000'000);
    Game.Run(0.1);
    Game.Hold("_buyTrapWidget/../_btHold", 1);
    Game.Hold("_upgradeTrapWidget/../_btHold", 2);
    Look("sector-late", "OceanSectorView");
    Game.Hold("_upgradeTrapWidget/../_btHold", 2);
    Look("sector-last", "OceanSectorView");
    Game.Slot("Shredder_01").Remove<CStandstill>();
    Game.Run(20);
    EXPECT_TRUE(Game.IsShown("_heldUp")) << "the raft is full";
    Look("sector-full", "OceanSectorView");
    const auto stored = Game.Storage("Sector_01@0").GetValue<CStoredResources>().size();
    EXPECT_THAT(Game.Text("_buyTrapWidget/../_txThirdInfo"), testing::HasSubstr("<b>" + std::to_string(stored) + "/"));
}

TEST_P(Tour, Cafe) {
    Game.Start();
    TapOnIsland("Cafe");
    Look("cafe", "ManagersListView");
}

} // namespace
