/*
 * Binds the order logic and the orders screen into a mission's container, in two calls, so that
 * the logic does not depend on the screen being installed.
 */
#include "base/services/container.h"
#include "orders/floor.h"
#include "orders/logic/order_controller.h"
#include "orders/logic/order_payment.h"
#include "orders/logic/trade_orders_ecs_model.h"
#include "orders/panels/panels_view_factory.h"
#include "orders/screen/orders_screen.h"

namespace Client {

void InstallOrders(Container& mission) {
    // Bound under its interface, unlike the two below.
    mission.Bind<TradeOrdersEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<OrderController>().AsSelf();
    mission.Bind<OrderPayment>().AsSelf();
}

void InstallOrdersScreen(Container& mission) {
    mission.Bind<PanelsViewFactory>().AsSelf();
    BindScreen<OrdersScreen>(mission).As<ITutorialObject>();
}

} // namespace Client
