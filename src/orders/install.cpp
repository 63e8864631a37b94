#include "orders/install.h"

#include "base/services/container.h"
#include "orders/logic/order_controller.h"
#include "orders/logic/trade_orders_ecs_model.h"

namespace Client {

void InstallOrders(Container& mission) {
    mission.Bind<TradeOrdersEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<OrderController>().AsSelf();
}

} // namespace Client
