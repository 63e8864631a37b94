/*
 * Tells the type registry how the widgets of the orders are made up: a name for each type, and
 * under a text key each field that can be filled from outside the code. DescribeOrdersScreen is
 * the way in, and calls the Describe of each widget in turn. The functions share no state but the
 * registry. Each key repeats the name of its C++ member, yet it is a separate text: renaming the
 * member alone leaves the key as it was, and data that uses the key depends on that.
 */
#include "engine/scene/behaviour_type.h"
#include "orders/dormant/floor.h"
#include "orders/floor.h"
#include "orders/panels/order_button_widget.h"
#include "orders/screen/orders_view.h"

using namespace Engine;

namespace Client {

// Describe is a member of the widget, so it can take the addresses of private fields. Optional
// belongs to the field just before it: here the name may be absent, but not the info.
void GoodsField::Describe(TypeRegistry& types) {
    BehaviourType<GoodsField>(types, "Client.TradeOrders.UI.GoodsField")
        .Field("_info", &GoodsField::_info)
        .Field("_name", &GoodsField::_name)
        .Optional();
}

// Besides its fields for goods, the widget gets its icon size and its three colours through the
// registry, so they can be tuned without touching the code.
void ProductionResourcesWidget::Describe(TypeRegistry& types) {
    BehaviourType<ProductionResourcesWidget>(types, "Client.TradeOrders.UI.ProductionResourcesWidget")
        .Field("_fields", &ProductionResourcesWidget::_fields)
        .Field("_iconSizePercent", &ProductionResourcesWidget::_iconSizePercent)
        .Field("_baseColor", &ProductionResourcesWidget::_baseColor)
        .Field("_greenColor", &ProductionResourcesWidget::_greenColor)
        .Field("_redColor", &ProductionResourcesWidget::_redColor);
}

void CustomerWidget::Describe(TypeRegistry& types) {
    BehaviourType<CustomerWidget>(types, "Client.TradeOrders.UI.CustomerWidget")
        .Field("_image", &CustomerWidget::_image)
        .Field("_bg", &CustomerWidget::_bg)
        .Field("_imageActive", &CustomerWidget::_imageActive);
}

void StoragePanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<StoragePanelWidget>(types, "Client.TradeOrders.UI.StoragePanelWidget")
        .Field("_progressBar", &StoragePanelWidget::_progressBar)
        .Field("_resourcesWidget", &StoragePanelWidget::_resourcesWidget)
        .Field("_notEnoughResources", &StoragePanelWidget::_notEnoughResources)
        .Field("_currentCapacity", &StoragePanelWidget::_currentCapacity);
}

// The two buttons are separate fields and neither is optional, so a panel needs both, even where
// an order has only one price for skipping its wait.
void WaitOrderPanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<WaitOrderPanelWidget>(types, "Client.TradeOrders.UI.WaitOrderPanelWidget")
        .Field("_title", &WaitOrderPanelWidget::_title)
        .Field("_time", &WaitOrderPanelWidget::_time)
        .Field("_adsButton", &WaitOrderPanelWidget::_adsButton)
        .Field("_hardPayButton", &WaitOrderPanelWidget::_hardPayButton);
}

void WaitResourcesPanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<WaitResourcesPanelWidget>(types, "Client.TradeOrders.UI.WaitResourcesPanelWidget")
        .Field("_infoText", &WaitResourcesPanelWidget::_infoText);
}

// The fields that an offer and an order in progress have in common. The two widgets derived from
// this one name it as their base and do not list these again, so a field added here concerns them
// both.
void OrderOfferWidget::Describe(TypeRegistry& types) {
    BehaviourType<OrderOfferWidget>(types, "Client.TradeOrders.UI.OrderOfferWidget")
        .Field("_customerWidget", &OrderOfferWidget::_customerWidget)
        .Field("_txtTitle", &OrderOfferWidget::_txtTitle)
        .Field("_txtRewards", &OrderOfferWidget::_txtRewards)
        .Field("_resourcesWidget", &OrderOfferWidget::_resourcesWidget)
        .Field("_btChest", &OrderOfferWidget::_btChest)
        .Field("_tooltipTransform", &OrderOfferWidget::_tooltipTransform);
}

// The second type argument is the base. Only what a card adds to the offer is listed: the button
// to choose it, and two texts.
void ChoiceOrderVariantWidget::Describe(TypeRegistry& types) {
    BehaviourType<ChoiceOrderVariantWidget, OrderOfferWidget>(types, "Client.TradeOrders.UI.ChoiceOrderVariantWidget")
        .Field("_btChoose", &ChoiceOrderVariantWidget::_btChoose)
        .Field("_noResourcesText", &ChoiceOrderVariantWidget::_noResourcesText)
        .Field("_anotherOrderActiveText", &ChoiceOrderVariantWidget::_anotherOrderActiveText);
}

// The distance and the durations of the cards' movement are fields too, so the animation is set by
// data and not by constants here.
void SelectionOrdersPanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<SelectionOrdersPanelWidget>(types, "Client.TradeOrders.UI.SelectionOrdersPanelWidget")
        .Field("_widgets", &SelectionOrdersPanelWidget::_widgets)
        .Field("_xMovePoint", &SelectionOrdersPanelWidget::_xMovePoint)
        .Field("_moveDuration", &SelectionOrdersPanelWidget::_moveDuration)
        .Field("_fullDuration", &SelectionOrdersPanelWidget::_fullDuration);
}

// Derived from the offer like the card for a choice, so customer, rewards and chest come from the
// base, and only the progress and the two reward buttons are added.
void OrderProgressPanelWidget::Describe(TypeRegistry& types) {
    BehaviourType<OrderProgressPanelWidget, OrderOfferWidget>(types, "Client.TradeOrders.UI.OrderProgressPanelWidget")
        .Field("_progressBar", &OrderProgressPanelWidget::_progressBar)
        .Field("_takeReward", &OrderProgressPanelWidget::_takeReward)
        .Field("_multiplyReward", &OrderProgressPanelWidget::_multiplyReward);
}

// The registered name lies in another namespace than those of the other widgets here. It is the
// key of the type, so do not bring it into line with them unless the data that uses it changes as
// well.
void OrderButtonWidget::Describe(TypeRegistry& types) {
    BehaviourType<OrderButtonWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.OrderButtonWidget")
        .Field("_progressBar", &OrderButtonWidget::_progressBar)
        .Field("_available", &OrderButtonWidget::_available)
        .Field("_cooldown", &OrderButtonWidget::_cooldown)
        .Field("_delivering", &OrderButtonWidget::_delivering)
        .Field("_finished", &OrderButtonWidget::_finished)
        .Field("_waitingForResources", &OrderButtonWidget::_waitingForResources);
}

// Either offer panel may be missing, for a chapter has a selection or a special order. Each
// Optional covers one field only, which is why it stands twice. The other three panels are
// required, and the getters of the chapter dereference them without a check.
void OrderChapterWidget::Describe(TypeRegistry& types) {
    BehaviourType<OrderChapterWidget>(types, "Client.TradeOrders.UI.OrderChapterWidget")
        .Field("_waitPanel", &OrderChapterWidget::_waitPanel)
        .Field("_waitResourcesPanel", &OrderChapterWidget::_waitResourcesPanel)
        .Field("_progressPanel", &OrderChapterWidget::_progressPanel)
        .Field("_selectionPanel", &OrderChapterWidget::_selectionPanel)
        .Optional()
        .Field("_specialPanel", &OrderChapterWidget::_specialPanel)
        .Optional();
}

// Both chapters and the storage panel are required: the view dereferences them without a check.
// UIPopupView, the base, is only named here and described elsewhere.
void OrdersView::Describe(TypeRegistry& types) {
    BehaviourType<OrdersView, UIPopupView>(types, "Client.TradeOrders.UI.OrdersView")
        .Field("_storagePanelWidget", &OrdersView::_storagePanelWidget)
        .Field("_manualChapter", &OrdersView::_manualChapter)
        .Field("_specialChapter", &OrdersView::_specialChapter);
}

// A new widget needs its call in this list, or its Describe is never reached from here. The offer
// comes before the two widgets that name it as their base.
void DescribeOrdersScreen(TypeRegistry& types) {
    GoodsField::Describe(types);
    ProductionResourcesWidget::Describe(types);
    CustomerWidget::Describe(types);
    StoragePanelWidget::Describe(types);
    WaitOrderPanelWidget::Describe(types);
    WaitResourcesPanelWidget::Describe(types);
    OrderOfferWidget::Describe(types);
    ChoiceOrderVariantWidget::Describe(types);
    SelectionOrdersPanelWidget::Describe(types);
    OrderProgressPanelWidget::Describe(types);
    OrderButtonWidget::Describe(types);
    OrderChapterWidget::Describe(types);
    OrdersView::Describe(types);
    // The dormant orders bring their own list, so that one call from outside registers them
    // together with the screen.
    DescribeDormantOrders(types);
}

} // namespace Client
