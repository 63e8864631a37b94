/*
 * Walks a player through the orders window in a single pass: empty, waiting, offers, loading,
 * delivery, claim, cooldown, then the special order taken for a video. TestOrders moves the game's
 * side (stock, coins, states), while taps, texts and the pictures taken by Look test the screen's
 * side. The stages share one game, so each depends on the stock, purse and states that the one
 * before has left, and a step moved or removed changes the later pictures.
 */
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/ads/components.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "ecs/components/timer.h"
#include "framework/text/localization_helper.h"
#include "harness/shortcuts/edited_table.h"
#include "harness/tour.h"
#include "orders/test_orders.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace testing;

TEST_P(Tour, Orders) {
    using enum TradeOrderState;
    using enum TradeOrderType;
    // Both edits of tables have to precede Start, as that is when they take effect.
    EditRow(Game, "SlotInitialValuesDefinition", "Warehouse", {{"startValue", 20}, {"upgradeFactor", 20}});
    TestOrders::AlwaysAddChest(Game);
    Game.Start();
    Game.Get<BuildingUpgradeProcessor>().OpenBuilding(Game.Slot("Shredder_01"));
    TestOrders orders(Game);
    const auto until = [&](TradeOrderType type, TradeOrderState state) {
        Game.RunUntil([&] { return orders.Is(type, state); });
    };
    // A tap waits until the button is both shown and touchable, as a window that is still opening
    // may cover it.
    const auto tapWhenThere = [&](const std::string& name) {
        Game.RunUntil([&] { return Game.IsShown(name) && Game.CanTouch(name); });
        Tap(name);
    };
    orders.SetPearls(2);
    orders.StockWarehouse("Shredded", 2);
    Tap("MainView/../Orders/Button");
    Look("orders-empty", "OrdersView");
    EXPECT_THAT(Game.Text("_manualChapter/../_infoText"), ContainsRegex("[0-9]")); // how many it takes

    // Read before the capacity level changes below. The 16 in the text is 2 Shredded and 14 Bales.
    const std::string room = std::to_string(Game.Storage("Warehouse@0").GetValue<CWeightCapacity>());
    orders.StockWarehouse("Bales", 14);
    Look("orders-waiting", "OrdersView");
    EXPECT_THAT(Game.Text("OrdersView/../_currentCapacity"), EndsWith("16/" + room));
    const std::string time = Game.Text("_manualChapter/../_time");
    Game.Run(1);
    EXPECT_NE(Game.Text("_manualChapter/../_time"), time);

    Game.Slot("Warehouse").Set<CLevelWarehouseCapacity>(2);
    orders.StockWarehouse("Bales", 3); // so that what is offered fills it
    orders.Draw();
    const auto raiseSpecial = [&] { orders.SetCoins(Special, TradeOrderSize::Small, 174'000); }; // as on a late island
    raiseSpecial();
    orders.SetCoins(Manual, TradeOrderSize::Small, 52'200);
    orders.SetCoins(Manual, TradeOrderSize::Medium, 209'000);
    orders.SetCoins(Manual, TradeOrderSize::Big, 255'000);
    Look("orders-offers", "OrdersView");
    EXPECT_TRUE(Game.IsShown("OrdersView/../_notEnoughResources"));
    // One name stands on the card, but each island has its own chest row, so all rows must lead to
    // the same title. A row without a ChestReward would break the cast.
    for (const auto& [type, card] : {std::pair(Manual, "Small"), {Special, "_specialPanel"}}) {
        const std::string named = Game.Text(std::string(card) + "/../Chest/Text");
        const auto& variant = *orders.Order(type)->GetValue<CTradeOrder>()->FindVariant(TradeOrderSize::Small);
        for (const TradeOrderVariantLevelsDefinition& island : variant.MissionRewardVariants) {
            const auto& chest = dynamic_cast<const ChestReward&>(*island.AdditionalReward);
            const auto definition = Game.Get<IDbContext>().Get<ChestDefinition>(chest.ChestId);
            EXPECT_EQ(named, LocalizationHelper::GetTranslation(definition->TitleTerm)) << island.MissionId.Id();
        }
    }
    Tap("_specialPanel/../_btChest");
    Game.Run(0.5);
    EXPECT_TRUE(Game.IsShown("Tooltips/../_bubble"));
    Tap("_specialPanel/../_btChest");
    EXPECT_FALSE(Game.IsShown("Tooltips/../_bubble"));

    tapWhenThere("Medium/../_btBuy");
    until(Manual, Collecting);
    Game.Run(4);
    Look("orders-loading", "OrdersView");
    EXPECT_TRUE(Game.IsShown("_specialPanel/_anotherOrderActiveText"));
    EXPECT_FALSE(Game.IsShown("_manualChapter/../_takeReward"));
    until(Manual, RewardNotReceived);
    Look("orders-delivered", "OrdersView");
    // The delivered order is shown a second time as a player without ads sees it, before the claim
    // ends that state.
    Game.Mission().Add<CNoAdsPurchased>();
    Look("orders-delivered-without-videos", "OrdersView");
    Tap("_manualChapter/../_takeReward");
    tapWhenThere("OpenChestView/../_btBegin");
    tapWhenThere("OpenChestView/../_btContinue");
    orders.StockWarehouse("Shredded", 5); // the order may have taken all
    until(Manual, Cooldown);
    raiseSpecial(); // whoever it is now: so little is left in stock
    Look("orders-paid", "OrdersView");
    // The purse began with 2 pearls. An offer need not pay pearls, so the sum with the other
    // currency is what must have grown.
    EXPECT_GT(orders.Pearls() + Game.Amount(GameResourceId::UpgradeCurrency), 2);
    EXPECT_TRUE(Game.IsShown("_manualChapter/_waitPanel"));

    tapWhenThere("_specialPanel/../_btWatchAds");
    until(Special, Collecting);
    Look("orders-special-loading", "OrdersView");
    until(Special, RewardNotReceived);
    orders.Order(Manual)->Remove<CTimer>();
    Look("orders-special-delivered", "OrdersView");

    Tap("OrdersView/../Close");
    Game.Run(1);
    // The window has a second way in, the trade building on the island; it has to be closed first
    // for this to show.
    TapOnIsland("Trade/../_clickHandlerInfo");
    Game.Run(1);
    EXPECT_TRUE(Game.IsShown("OrdersView"));
}
