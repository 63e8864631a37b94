/*
 * Registers the compact order panel with its four layout references and its Check, by way of
 * DescribeDormantOrders.
 */
#include "engine/scene/behaviour_type.h"
#include "orders/dormant/floor.h"
#include "orders/dormant/selection_order_panel_widget.h"

namespace Client {

void SelectionOrderPanelWidget::Describe(TypeRegistry& types) {
    // The offers, the index and the subscriptions are left out, as OnCreate, Show and Select set
    // them at run time.
    Engine::BehaviourType<SelectionOrderPanelWidget>(types, "Client.TradeOrders.UI.SelectionOrderPanelWidget")
        .Field("_customerWidgets", &SelectionOrderPanelWidget::_customerWidgets)
        .Field("_resourcesWidget", &SelectionOrderPanelWidget::_resourcesWidget)
        .Field("_txtTotalCost", &SelectionOrderPanelWidget::_txtTotalCost)
        .Field("_btChoose", &SelectionOrderPanelWidget::_btChoose)
        .Check(&SelectionOrderPanelWidget::Check);
}

void DescribeDormantOrders(TypeRegistry& types) { SelectionOrderPanelWidget::Describe(types); }

} // namespace Client
