/*
 * Opens the detail window of a shredder that has no automation yet and buys it there. OpenShredder
 * prepares the building, Show brings up the window and lets it settle, and the tests then press
 * the button or take a picture.
 */
#include "buildings/model/building_components.h"
#include "buildings/model/manager_components.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "harness/tour.h"
#include "screens/dormant/building_detail_screen.h"

using namespace Client;

namespace {

// With managers, but without the one who lets it run by itself.
Entity& OpenShredder(RealGame& game) {
    for (const char* manager : {"Wren", "Dorrit"}) game.Manager(manager).Set<CManagerLevel>(1);
    Entity& shredder = game.Slot("Shredder_01");
    shredder.Add<COpened>();
    game.Run(1);
    // Taken off only after the game has run for a second with both managers hired, so the window
    // starts with something left to buy.
    shredder.Remove<CAutomation>();
    shredder.Set<CAutomationManagerPrice>(GameResourcePrice::Soft(100));
    return shredder;
}

void Show(RealGame& game, Entity& building) {
    game.RunUntil(game.Get<ScreenManager>().ShowAsync<BuildingDetailScreen>({building}));
    game.Run(1);
}

TEST(BuildingDetail, HiresForThePrice) {
    RealGame game;
    game.Start();
    Entity& shredder = OpenShredder(game);
    const auto hireWith = [&](int coins) {
        game.Get<FinanceModel>().Set(GameResourceId::SoftCurrency, coins);
        game.Run(0.1);
        game.Tap("BuildingDetailView/../_btUpgrade");
        return shredder.Has<CAutomation>();
    };
    Show(game, shredder);
    // One coin short of the price of 100 changes nothing; the exact sum is enough and leaves 0.
    EXPECT_FALSE(hireWith(99));
    EXPECT_TRUE(hireWith(100));
    EXPECT_EQ(game.Coins(), 0);
    game.Run(0.05);
    // Makes sure that the game really quits while the window is still there, 0.05 seconds after
    // the purchase.
    ASSERT_TRUE(game.IsShown("BuildingDetailView"));
    game.Quit(); // while the window goes
}

TEST_P(Tour, BuildingDetail) {
    Game.Start();
    Show(Game, OpenShredder(Game));
    Look("building-detail", "BuildingDetailView");
}

} // namespace
