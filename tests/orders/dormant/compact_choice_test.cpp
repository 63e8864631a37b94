/*
 * Puts the compact order choice on the screen and checks that tapping a portrait shows that
 * order's offer and that the button then chooses the same order. The view model comes from the
 * game's own factory and is built from the manual order, after Offer has been called. The callback
 * given to Show leads into an OrderSelection, whose event fills the list that is checked at the
 * end.
 */
#include "engine/scene/template.h"
#include "framework/assets/object_pool.h"
#include "harness/checks/view_faults.h"
#include "orders/dormant/order_selection.h"
#include "orders/dormant/selection_order_panel_widget.h"
#include "orders/panels/panels_view_factory.h"
#include "orders/test_orders.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace testing;

TEST(CompactChoice, ShowsTheOfferOfThePortraitThatIsTapped) {
    RealGame game({.Screen = {540, 960}, .Language = "Russian"});
    game.AddContent("layouts/Choice.json", R"({"object": {"copy": "Order choice - Compact", "layer": "UI"}})");
    game.Start();
    TestOrders orders(game);
    orders.Offer();
    const auto layout = Engine::Assets::Get<Engine::Template>("Choice");
    const auto panel =
        ObjectPool::Spawn(layout->Object(), &ByName::One("/UI/_overlayLayer").Tm())->Find<SelectionOrderPanelWidget>();
    OrderSelection selection;
    std::vector<TradeOrderSize> chosen;
    const Subscription heard = selection.OnOrderSelected.Subscribe([&](auto size) { chosen.push_back(size); });

    const auto model =
        game.Get<PanelsViewFactory>().CreateSelectionOrderPanelViewModel(*orders.Order(TradeOrderType::Manual));
    // The panel reports a mere index, so its portraits must stand in the order of the enum's
    // values: Third has index 2 and has to arrive as Big.
    panel->Show(model, [&](int index) { selection.SelectOrder(TradeOrderSize(index)); });
    game.Run(0.2);
    EXPECT_EQ(game.Text("Compact/../_txtTotalCost"), model.ViewModels[0].TotalCost);
    game.Tap("Compact/../Third");
    game.Run(0.2);
    EXPECT_EQ(game.Text("Compact/../_txtTotalCost"), model.ViewModels[2].TotalCost);
    EXPECT_TRUE(game.IsShown("Third/_imageActive") && !game.IsShown("First/_imageActive"));
    game.Picture("orders-compact");
    EXPECT_THAT(ViewFaults(panel->Object()), IsEmpty());

    game.Tap("Compact/../_btChoose");
    // A single entry also shows that the tap on the portrait chose nothing yet.
    EXPECT_THAT(chosen, ElementsAre(TradeOrderSize::Big));
    panel->Hide();
    EXPECT_FALSE(game.IsShown("Compact"));
}
