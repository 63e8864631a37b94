/*
 * Takes pictures of the upgrade windows and the managers list in the states a player meets: just
 * opened, partly upgraded, and near or at the end. Each test starts its own game, opens a window
 * from the island, then moves it on by giving coins and holding buttons, or by writing levels
 * straight into the game. The order of the steps matters, as each picture shows what the steps
 * before it have left.
 */
#include "buildings/managers/manager_queries.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "harness/tour.h"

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
    Tap("_manager");
    Look("building-manager", "ManagerDetailView");
    Game.Back();
    Game.Run(0.5);

    Give(Coins, 5'000'000);
    Game.Run(0.1);
    // The first hold is short so that the picture catches the window part of the way. The later
    // holds then go on from the levels it has reached.
    Game.Hold("_incomeUpgrade/../_btHold", 1.25);
    Game.Picture("building-bonus-" + GetParam().Name());
    Game.Hold("_incomeUpgrade/../_btHold", 2);
    Game.Hold("_timeUpgrade/../_btHold", 2);
    Look("building-gates", "BuildingUpgradeView");

    const auto raise = [this](BuildingUpgradeType type) {
        Game.Get<BuildingUpgradeProcessor>().AddUpgrades(type, Game.Slot("Shredder_01"), 1000);
    };
    // Manager and income levels are written directly, as reaching them by holding buttons would
    // take many presses. The window is still open and is expected to follow.
    Game.Manager("Wren").Set<CManagerLevel>(3);
    Game.Manager("Wren").Set<CCardCount>(50);
    Game.Slot("Shredder_01").Set<CLevelIncome>(80);
    Look("building-late", "BuildingUpgradeView");
    raise(BuildingUpgradeType::Income);
    raise(BuildingUpgradeType::Time);
    Look("building-last", "BuildingUpgradeView");
}

TEST_P(Tour, TransportUpgrade) {
    Game.Start();
    Give(Coins, 750);
    TapOnIsland("Boats@0/_clickHandlerInfo");
    Look("transport-boats", "TransportUpgradeView");
    Game.Back();
    TapOnIsland("SortingPoint_01/../_clickHandlerInfo");
    Look("transport-belt", "TransportUpgradeView");
    Game.Back();
    TapOnIsland("Carts@0/_clickHandlerInfo");
    Look("transport-carts", "TransportUpgradeView");
    Give(Coins, 100'000'000);
    // The first cart is there from the start, so two purchases fill the three places.
    for (int cart = 0; cart < 2; ++cart) Tap("_buy/../_btBuy");
    Game.Hold("_upgrade/../_btHold", 3);
    Look("transport-late", "TransportUpgradeView");
    Game.Back();

    TapOnIsland("Gantry@0/../_clickHandlerInfo");
    Look("transport-gantry", "TransportUpgradeView");
}

TEST_P(Tour, WarehouseUpgrade) {
    Game.Start();
    TapOnIsland("Shredder_01/../_buyButton");
    Game.Stock("Warehouse@0", "Shredded", 20);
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
    TapOnIsland("Sector_01/../_clickHandlerInfo");
    Look("sector-first", "OceanSectorView");
    Give(Coins, 300);
    Game.Hold("_buyTrapWidget/../_btHold", 1);
    Game.Hold("_upgradeTrapWidget/../_btHold", 0.55);
    Look("sector", "OceanSectorView");
    // A press on the upgrade button raises both levels of a sector together, so both are raised
    // here by the same number.
    for (const BuildingUpgradeType type : {BuildingUpgradeType::Income, BuildingUpgradeType::Time})
        Game.Get<BuildingUpgradeProcessor>().AddUpgrades(type, Game.Slot("Sector_01"), 25);
    Look("sector-late", "OceanSectorView"); // the longest numbers beside a price
    Give(Coins, 100'000'000);
    Game.Run(0.1);
    Game.Hold("_buyTrapWidget/../_btHold", 1);
    Game.Hold("_upgradeTrapWidget/../_btHold", 4);
    Look("sector-last", "OceanSectorView");
}

TEST_P(Tour, Cafe) {
    Game.Start();
    TapOnIsland("Cafe");
    Look("cafe", "ManagersListView");
}

} // namespace
